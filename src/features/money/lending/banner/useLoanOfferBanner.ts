import {useEffect} from 'react';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {useAppSelector} from '@/store/hooks';
import {BannerState} from '../bannerState';
import {selectBankOfferAmount} from '../offers';
import {trackApplyColendingPopup, trackFinalApplyPopup, trackWaitingDataSharingPopup} from '../trackers';

export type PrimaryBannerProps = {
  onPress: () => void;
  status: BannerState;
  /** Whether the banner may name the amount that the shop is offered. */
  allowPersonalization?: boolean;
};

const trackers = {
  [BannerState.NEW]: trackApplyColendingPopup,
  [BannerState.WAIT_FOR_PROCESS]: trackWaitingDataSharingPopup,
  [BannerState.PROCESSED]: trackFinalApplyPopup,
};

const titles = {
  [BannerState.WAIT_FOR_PROCESS]: 'coLending.onboarding.banner.waitForProcess.title',
  [BannerState.PROCESSED]: 'coLending.onboarding.banner.processed.title',
} as const;

/** Unused. What both forms of the banner that lead on have in common. */
export function useLoanOfferBanner(
  {onPress, status, allowPersonalization = false}: PrimaryBannerProps,
  offerTitleKey: 'title' | 'smallTitle',
) {
  const amount = useAppSelector(selectBankOfferAmount);
  const isLoading = useAppSelector(({coLending}) => coLending.loanBorrowerCandidate.isFetching);

  // Another amount is another banner to the user.
  useEffect(() => trackers[status].impress(), [status, amount]);

  const offerTitle = allowPersonalization
    ? t(`coLending.onboarding.banner.new.${offerTitleKey}`, {value: formatNumber(amount, '0,0')})
    : t('coLending.onboarding.banner.new.unPersonalizeTitle');
  return {
    title: status === BannerState.NEW ? offerTitle : t(titles[status]),
    isLoading,
    press: () => {
      trackers[status].click();
      onPress();
    },
  };
}
