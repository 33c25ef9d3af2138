/*
 * Renders a card that tells how far the bank's loan application is, and reports that the user has
 * seen it. The status picks one entry of a table that holds the colours, icon, text keys and
 * tracker together. The component keeps no state: the caller passes the status and the amount.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TextMultipleStyle} from '@/ui/TextMultipleStyle';
import {FontWeight, Gray, Green, Radius, Space, Yellow} from '@/ui/tokens';

import {BannerState} from '../bannerState';
import {trackImpressFinalApplyPopup, trackImpressWaitDataSharingPopup} from '../trackers';

/**
 * Has no entry for BannerState.NEW, for which the card is empty. The entries are built once, so
 * they keep their identity between renders and can serve as a dependency of the effect.
 */
const looks = {
  [BannerState.WAIT_FOR_PROCESS]: {
    background: Yellow[10],
    color: Yellow[600],
    icon: 'Clock',
    title: 'coLending.onboarding.banner.waitForProcess.title',
    subtitle: 'coLending.onboarding.banner.waitForProcess.subtitle',
    tracker: trackImpressWaitDataSharingPopup,
  },
  [BannerState.PROCESSED]: {
    background: Green[10],
    color: Green[600],
    icon: 'SmileFace',
    title: 'coLending.onboarding.banner.processed.title',
    subtitle: 'coLending.onboarding.banner.processed.secondarySubtitle',
    tracker: trackImpressFinalApplyPopup,
  },
} as const;

type Props = {
  status: BannerState;
  /** The offered amount, for analytics. */
  loanValue: string;
};

/**
 * The status of an application, inside the loan's description. Empty until the user agrees to share the shop's data.
 */
export function SecondaryBannerColendingOnboarding({status, loanValue}: Props) {
  const look = status === BannerState.NEW ? undefined : looks[status];
  // Reports again if the status leads to another entry or the amount changes, but not if a render
  // repeats both. Nothing is reported for NEW.
  useEffect(() => look?.tracker.impress(loanValue), [look, loanValue]);

  // Must stay below the effect, since hooks have to run in the same order in every render.
  if (!look) return null;
  return (
    <View style={[styles.card, {backgroundColor: look.background}]} testID="loan_secondary_banner">
      <Icon name={look.icon} color={look.color} height={26} width={26} />
      <View style={styles.texts}>
        <AppText color={look.color} fontWeight="Bold">
          {t(look.title)}
        </AppText>
        <TextMultipleStyle color={Gray[550]} fontSize="S12" stylePositions={[undefined, FontWeight.Medium]}>
          {t(look.subtitle)}
        </TextMultipleStyle>
      </View>
    </View>
  );
}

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
});
