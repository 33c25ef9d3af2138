/*
 * Chooses which banner shows the state of the bank's loan, and requests the offers when it
 * appears. The status, the priority and the consent come from the store, so the banner follows
 * when the request or anything else changes them.
 */
import {useEffect} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {BannerPrority, determineBannerPriority} from '../bannerPriority';
import {BannerType} from '../bannerState';
import {consentKeys} from '../consentKeys';
import {selectBankLoanStatus, selectHasConsent} from '../offers';
import {actionsCoLending} from '../operations/coLending';
import {NormalBannerColendingOnboarding} from './NormalBannerColendingOnboarding';
import {SecondaryBannerColendingOnboarding} from './SecondaryBannerColendingOnboarding';
import {SmallBannerColendingOnboarding} from './SmallBannerColendingOnboarding';

type Props = {
  /** Always "secondary" at present. The other banners are unused. */
  type?: (typeof BannerType)[keyof typeof BannerType];
  /**
   * Reaches only the secondary banner. The two primary ones don't receive it.
   */
  loanValue?: string;
};

/**
 * Created once, outside the component, so each render passes `useAppSelector` the same function.
 */
const selectAllowsPersonalization = selectHasConsent(consentKeys.personalConsentKey);

/** Shows how far the shop's loan application with the bank is. Empty if the bank offers no loan. */
export function BannerColendingOnboarding({type = BannerType.PRIMARY, loanValue = ''}: Props) {
  const dispatch = useAppDispatch();
  const status = useAppSelector(selectBankLoanStatus);
  const priority = useAppSelector(determineBannerPriority);
  const allowPersonalization = useAppSelector(selectAllowsPersonalization);

  // Stands before the early return, since hooks must run in every render. So the offers are
  // requested even while there is no status and nothing is drawn.
  useEffect(() => {
    // Loads the lenders' offers.
    fireAndForget(dispatch(actionsCoLending.getLoanBorrowerCandidate2()));
  }, [dispatch]);

  if (!status) return null;
  if (type === BannerType.SECONDARY)
    return <SecondaryBannerColendingOnboarding status={status} loanValue={loanValue} />;
  // Only a LOW priority gives the small banner. Any other result gives the normal one, and both
  // take the same props.
  const Banner = priority === BannerPrority.LOW ? SmallBannerColendingOnboarding : NormalBannerColendingOnboarding;
  return (
    <Banner
      allowPersonalization={allowPersonalization}
      onPress={() => navigate('colendingDescription')}
      status={status}
    />
  );
}
