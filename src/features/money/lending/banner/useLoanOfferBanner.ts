/*
 * Supplies the primary loan banners with a title, a loading flag and a press handler, and tracks
 * their impressions and clicks. The amount and the loading flag come from the store, the status
 * and the permission to personalize from the caller. The status selects both the tracker and the
 * title.
 */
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
  /** True if the banner may show the offered amount. */
  allowPersonalization?: boolean;
};

const bannerTrackers = {
  [BannerState.NEW]: trackApplyColendingPopup,
  [BannerState.WAIT_FOR_PROCESS]: trackWaitingDataSharingPopup,
  [BannerState.PROCESSED]: trackFinalApplyPopup,
};

/**
 * Leaves out NEW, whose title depends on the personalization and the size of the banner.
 */
const titles = {
  [BannerState.WAIT_FOR_PROCESS]: 'coLending.onboarding.banner.waitForProcess.title',
  [BannerState.PROCESSED]: 'coLending.onboarding.banner.processed.title',
} as const;

/** Unused. Returns what the normal and the small banner have in common. */
export function useLoanOfferBanner(
  {onPress, status, allowPersonalization = false}: PrimaryBannerProps,
  offerTitleKey: 'title' | 'smallTitle',
) {
  const amount = useAppSelector(selectBankOfferAmount);
  const isLoading = useAppSelector(({coLending}) => coLending.loanBorrowerCandidate.isFetching);

  // A banner with a new amount counts as another impression.
  useEffect(() => bannerTrackers[status].impress(), [status, amount]);

  // Computed for each status, but used just for NEW. An amount of 12950 is formatted as "12,950".
  // Without permission, the title is the same for both sizes and contains no amount.
  const offerTitle = allowPersonalization
    ? t(`coLending.onboarding.banner.new.${offerTitleKey}`, {value: formatNumber(amount, '0,0')})
    : t('coLending.onboarding.banner.new.unPersonalizeTitle');
  return {
    title: status === BannerState.NEW ? offerTitle : t(titles[status]),
    isLoading,
    // Tracks the click before calling onPress, so it is recorded under the status that was on
    // screen when the user pressed.
    press: () => {
      bannerTrackers[status].click();
      onPress();
    },
  };
}
