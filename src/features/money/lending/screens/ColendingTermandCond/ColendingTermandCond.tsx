/*
 * Shows the loan terms that the store already holds, and lets the user accept them or go back.
 * `useAcceptTerms` does all the work of accepting and handles a refusal itself, so the page only
 * passes on its function and busy flag. Impressions and presses of the back arrow are tracked
 * here, while the press on accept is tracked in the hook.
 */
import {useEffect, useLayoutEffect} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {getHomeScreenName, goBack, navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {BackArrow} from '@/ui/BackArrow';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {useOnAppForeground} from '@/ui/useOnAppForeground';

import {isFinalLoanPageInFront} from '../../bankApp';
import {ConsentPage} from '../../consent/ConsentPage';
import {actionsCoLending} from '../../operations/coLending';
import {TermsPicture} from '../../pictures';
import {trackClickingAcceptInOnboardingTOS, trackImpressInOnboardingTOS} from '../../trackers';
import {useAcceptTerms} from './useAcceptTerms';

const goHome = () => navigate(getHomeScreenName());

/** The terms of the bank's loan, the last page before the bank's app. `ColendingApproved` has loaded them. */
const ColendingTermandCond: Screen = ({navigation}) => {
  const dispatch = useAppDispatch();
  const terms = useAppSelector(({coLending}) => coLending.termOfService.value);
  // The page doesn't load the terms itself, so without them in the store there is nothing to
  // accept.
  useLeaveUnless(terms !== undefined);
  const [accept, isAccepting] = useAcceptTerms();

  useEffect(() => trackImpressInOnboardingTOS.impress(), []);
  // A layout effect runs before the screen is painted, so the user doesn't first see a header
  // without this arrow.
  useLayoutEffect(() => {
    const back = () => {
      trackClickingAcceptInOnboardingTOS.click('close');
      goBack();
    };
    const backButton = <BackArrow onPress={back} />;
    navigation.setOptions({headerLeft: () => backButton});
  }, [navigation]);
  // The request is only started here. The check after it runs at once, without waiting for the
  // answer.
  useOnAppForeground(() => {
    fireAndForget(dispatch(actionsCoLending.getLoanBorrowerCandidate2()));
    if (isFinalLoanPageInFront()) goHome();
  });

  return (
    <ConsentPage
      consent={terms}
      isAccepting={isAccepting}
      onAccept={() => accept()}
      picture={<TermsPicture height={80} width={160} />}
      title={t('coLending.onboarding.termsAndCond.title')}
    />
  );
};

export default ColendingTermandCond;
