import {useEffect, useLayoutEffect, useRef, useState} from 'react';
import type {ImageSourcePropType} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, getHomeScreenName, goBack, navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';
import {BackArrow} from '@/ui/BackArrow';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {useOnAppForeground} from '@/ui/useOnAppForeground';

import {isFinalLoanPage, openBankApp} from '../../bankApp';
import {ConsentPage} from '../../consent/ConsentPage';
import {selectBankOffer} from '../../offers';
import {actionsCoLending} from '../../operations/coLending';
import {TermsPicture} from '../../pictures';
import {trackClickingAcceptInOnboardingTOS, trackImpressInOnboardingTOS} from '../../trackers';

const bearPicture: ImageSourcePropType = require('../../../../../../assets/bear-error.webp');

const goHome = () => navigate(getHomeScreenName());

/** Tells the user that the bank has refused, for example since its offer is for another shop. */
const showRefusal = (): AppThunk => dispatch => {
  const title = t('coLending.onboarding.termsAndCond.titleErrorBusinessIdMismatch');
  const message = t('coLending.onboarding.termsAndCond.subtitleErrorBusinessIdMismatch');
  const buttons = [{text: t('coLending.onboarding.termsAndCond.goBack'), onPress: goHome}];
  dispatch(actionsAlert.setCustomAlert(title, message, buttons, {imageSource: bearPicture}));
};

/** Returns a function that accepts the terms for the page's shop, then opens the bank's app. */
function useAcceptTerms() {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const offer = useAppSelector(selectBankOffer);
  // Keep the first offer: later the store may have another shop's offer.
  const [candidateId, setCandidateId] = useState(offer?.id);
  if (!candidateId && offer) setCandidateId(offer.id);
  const isAccepted = useRef(false);

  const acceptTerms = async () => {
    const businessId = shop?.businessInformation?.id ?? 0;
    const response = await dispatch(actionsCoLending.acceptCorviBkConsent(candidateId ?? '', businessId));
    return !required(response.createCorviBKConsent).errorStatus;
  };

  return useOneAtATime(async () => {
    trackClickingAcceptInOnboardingTOS.click('accept');
    // If the terms are accepted, but the bank's app didn't open, the next press only opens the app.
    if (!isAccepted.current) isAccepted.current = await acceptTerms();
    // If the user has opened another page meanwhile, such as an order, stay there.
    if (getCurrentRoute() !== 'colendingTermandCond') return;
    if (isAccepted.current) await openBankApp();
    else dispatch(showRefusal());
  });
}

/** The terms of the bank's loan, the last page before the bank's app. `ColendingApproved` has loaded them. */
const ColendingTermandCond: Screen = ({navigation}) => {
  const dispatch = useAppDispatch();
  const terms = useAppSelector(({coLending}) => coLending.termOfService.value);
  useLeaveUnless(terms !== undefined);
  const [accept, isAccepting] = useAcceptTerms();

  useEffect(() => trackImpressInOnboardingTOS.impress(), []);
  useLayoutEffect(() => {
    const back = () => {
      trackClickingAcceptInOnboardingTOS.click('close');
      goBack();
    };
    const backButton = <BackArrow onPress={back} />;
    navigation.setOptions({headerLeft: () => backButton});
  }, [navigation]);
  useOnAppForeground(() => {
    fireAndForget(dispatch(actionsCoLending.getLoanBorrowerCandidate2()));
    // An order in front stays open.
    if (isFinalLoanPage()) goHome();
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
