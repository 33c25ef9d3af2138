import {useRef} from 'react';

import {failIfPageChanges} from '@/base/failIfPageChanges';
import {navigate} from '@/base/navigate';
import {useOneAtATime} from '@/base/useOneAtATime';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {openBankApp} from '../../bankApp';
import {consentKeys} from '../../consentKeys';
import {actionsCoLending} from '../../operations/coLending';
import {trackClickingAcceptInSharingContractDetail} from '../../trackers';

/** Returns `signUp`, which opens the bank's terms, or the bank's app if they are accepted already. */
export function useSignUp() {
  const dispatch = useAppDispatch();
  const isLoading = useAppSelector(({coLending}) => coLending.termOfService.isFetching);
  const hasTerms = useRef(false);

  const loadTerms = async () => {
    await dispatch(actionsCoLending.update(consentKeys.termOfServiceKey));
    hasTerms.current = true;
  };
  const [signUp, isSigningUp] = useOneAtATime(async () => {
    trackClickingAcceptInSharingContractDetail.click('accept');
    // The user can't skip the terms: load them now if that has failed before. If another page is in front by then, such
    // as a new order, the sign-up ends here.
    if (!hasTerms.current) await failIfPageChanges(loadTerms);
    if (getStore().getState().coLending.termOfService.value?.shouldShow) {
      navigate('colendingTermandCond');
      return;
    }
    await openBankApp();
  });
  return {loadTerms, signUp, isBusy: isLoading || isSigningUp};
}
