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
  /** Unused but for the secondary one. */
  type?: (typeof BannerType)[keyof typeof BannerType];
  loanValue?: string;
};

const selectAllowsPersonalization = selectHasConsent(consentKeys.personalConsentKey);

/** Where the shop's application with the bank stands. Nothing while there is none to make. */
export function BannerColendingOnboarding({type = BannerType.PRIMARY, loanValue = ''}: Props) {
  const dispatch = useAppDispatch();
  const status = useAppSelector(selectBankLoanStatus);
  const priority = useAppSelector(determineBannerPriority);
  const allowPersonalization = useAppSelector(selectAllowsPersonalization);

  useEffect(() => {
    fireAndForget(dispatch(actionsCoLending.getLoanBorrowerCandidate2()));
  }, [dispatch]);

  if (!status) return null;
  if (type === BannerType.SECONDARY)
    return <SecondaryBannerColendingOnboarding status={status} loanValue={loanValue} />;
  const Banner = priority === BannerPrority.LOW ? SmallBannerColendingOnboarding : NormalBannerColendingOnboarding;
  return (
    <Banner
      allowPersonalization={allowPersonalization}
      onPress={() => navigate('colendingDescription')}
      status={status}
    />
  );
}
