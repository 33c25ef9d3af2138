import {useEffect} from 'react';

import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {actionsBNPL} from '@/shared/finance/operations/bnpl';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useFirstUrl} from '@/shared/web-page/useFirstUrl';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurantId} from '@/store/useRestaurant';

/** The partner's form for the shop's buy-now-pay-later offer. */
const BnplFormOffer: Screen = () => {
  const dispatch = useAppDispatch();
  const businessId = useRestaurantId();
  const formUrl = useAppSelector(({bnpl}) => bnpl.value?.formUrl);
  const url = useFirstUrl(formUrl);

  // A link opens the page before the home has loaded the offer.
  useEffect(() => {
    if (businessId && !url) void execPromise(dispatch(actionsBNPL.getBnplFormOffer(businessId)));
  }, [businessId, url, dispatch]);

  return <OMXWebview testID="BNPLFormWebview" url={url} />;
};

export default BnplFormOffer;
