/*
 * Draws a card whose color, icon and subtitle depend on the state of the loan application. `looks`
 * holds these per state, while `useLoanOfferBanner` supplies the title, the loading flag and the
 * action for a press. The component itself keeps no state.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Spinner} from '@/ui/Spinner';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Green, Radius, Space, Yellow} from '@/ui/tokens';

import {BannerState} from '../bannerState';
import {Wallet} from '../pictures';
import {type PrimaryBannerProps, useLoanOfferBanner} from './useLoanOfferBanner';

/**
 * Built once when the module loads, so the icons are reused between renders. The subtitles are
 * translation keys, not texts: translating them here would fix the language of that moment. `as
 * const` keeps each key's exact type for `t`.
 */
const looks = {
  [BannerState.NEW]: {
    background: Green[10],
    icon: <Wallet size={34} />,
    subtitle: 'coLending.onboarding.banner.new.subtitle',
  },
  [BannerState.WAIT_FOR_PROCESS]: {
    background: Yellow[10],
    icon: <Icon name="Clock" color={Yellow[600]} />,
    subtitle: 'coLending.onboarding.banner.waitForProcess.subtitle',
  },
  [BannerState.PROCESSED]: {
    background: Green[10],
    icon: <Icon name="SmileFace" color={Green[600]} />,
    subtitle: 'coLending.onboarding.banner.processed.subtitle',
  },
} as const;

/** Unused. A large banner for the bank's loan. */
export function NormalBannerColendingOnboarding(props: PrimaryBannerProps) {
  const {title, isLoading, press} = useLoanOfferBanner(props, 'title');
  // A state without an entry would make this destructuring throw, so a new `BannerState` that can
  // arrive here needs its look first.
  const {background, icon, subtitle} = looks[props.status];
  // The spinner is a sibling of the card, so showing it doesn't change the card's layout.
  return (
    <>
      <Spinner visible={isLoading} />
      <TouchableOpacity
        onPress={press}
        style={[styles.card, {backgroundColor: background}]}
        testID="loan_normal_banner"
      >
        <View style={styles.texts}>
          <View style={styles.title}>
            <AppText
              color={Gray[700]}
              fontSize="S16"
              fontWeight="Bold"
              style={styles.shrinks}
              testID="loan_normal_banner_title"
            >
              {title}
            </AppText>
            <Icon name="RightArrowCircleFilled" color={Gray[550]} height={16} width={16} />
          </View>
          <AppText color={Gray[700]} testID="loan_normal_banner_subtitle">
            {t(subtitle)}
          </AppText>
        </View>
        <View style={styles.tile}>{icon}</View>
      </TouchableOpacity>
    </>
  );
}

/**
 * `texts` takes the free width and keeps the tile at the right edge. `shrinks` lets a long title
 * wrap, so the arrow beside it stays inside the card. The tile of 40 leaves 3 on each side of the
 * wallet of 34. The shadow's last two digits, 0F, are its opacity: 15 of 255, about 6%.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    padding: Space.S12,
    borderRadius: Radius.R8,
    boxShadow: '0 1px 4px #0000000F',
  },
  texts: {flex: 1},
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S6},
  shrinks: {flexShrink: 1},
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderRadius: Radius.R12,
    backgroundColor: Gray.white,
    boxShadow: '0 1px 4px #0000000F',
  },
});
