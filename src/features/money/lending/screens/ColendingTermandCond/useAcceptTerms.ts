import {useRef, useState} from 'react';
import type {ImageSourcePropType} from 'react-native';

import {getCurrentRoute, getHomeScreenName, navigate} from '@/base/navigate';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';

import {openBankApp} from '../../bankApp';
import {selectBankOffer} from '../../offers';
import {actionsCoLending} from '../../operations/coLending';
import {trackClickingAcceptInOnboardingTOS} from '../../trackers';

const bearPicture: ImageSourcePropType = require('../../../../../../assets/bear-error.webp');

/** Tells the user that the bank has refused, for example since its offer is for another shop. */
const showRefusal = (): AppThunk => dispatch => {
  const title = t('coLending.onboarding.termsAndCond.titleErrorBusinessIdMismatch');
  const message = t('coLending.onboarding.termsAndCond.subtitleErrorBusinessIdMismatch');
  const buttons = [{text: t('coLending.onboarding.termsAndCond.goBack'), onPress: () => navigate(getHomeScreenName())}];
  dispatch(actionsAlert.setCustomAlert(title, message, buttons, {imageSource: bearPicture}));
};

/** Returns a function that accepts the terms for the page's shop, then opens the bank's app. */
export function useAcceptTerms() {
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
