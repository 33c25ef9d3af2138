/*
 * Renders the loan offer as a single row that can be pressed, with a spinner while the offer
 * loads. The title, the loading flag and the press handler come from the hook that it shares with
 * the normal banner, so the tracking happens there. This code adds just the background and the
 * icon that belong to the status.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Megaphone} from '@/ui/Megaphone';
import {Spinner} from '@/ui/Spinner';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Green, Orange, Radius, Space, Yellow} from '@/ui/tokens';

import {BannerState} from '../bannerState';
import {type PrimaryBannerProps, useLoanOfferBanner} from './useLoanOfferBanner';

/**
 * Needs an entry for every BannerState, because the component destructures the result without a
 * check.
 */
const looks = {
  [BannerState.NEW]: {background: Orange[100], icon: <Megaphone color={Orange[600]} size={16} />},
  [BannerState.WAIT_FOR_PROCESS]: {
    background: Yellow[100],
    icon: <Icon name="Clock" color={Yellow[600]} height={16} width={16} />,
  },
  [BannerState.PROCESSED]: {
    background: Green[100],
    icon: <Icon name="SmileFace" color={Green[600]} height={16} width={16} />,
  },
};

/** Unused. A banner of one line, for when another notice about the shop's money is more urgent. */
export function SmallBannerColendingOnboarding(props: PrimaryBannerProps) {
  // The key 'smallTitle' matters just for the status NEW with personalization allowed. In the
  // other cases, the hook picks the title without it.
  const {title, isLoading, press} = useLoanOfferBanner(props, 'smallTitle');
  const {background, icon} = looks[props.status];
  return (
    <>
      <Spinner visible={isLoading} />
      <TouchableOpacity onPress={press} style={styles.card} testID="loan_small_banner">
        <View style={[styles.tile, {backgroundColor: background}]}>{icon}</View>
        <AppText color={Gray[700]} fontSize="S16" fontWeight="Bold" style={styles.title}>
          {title}
        </AppText>
        <Icon name="RightArrowCircleFilled" color={Gray[550]} height={16} width={16} />
      </TouchableOpacity>
    </>
  );
}

/**
 * The tile is a circle, as its radius is half its width. An icon of 16 points leaves 4 points on
 * each side.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    padding: Space.S12,
    borderRadius: Radius.R8,
    backgroundColor: Gray.white,
    boxShadow: '0 1px 4px #0000000F',
  },
  tile: {alignItems: 'center', justifyContent: 'center', width: 24, height: 24, borderRadius: 12},
  title: {flex: 1},
});
