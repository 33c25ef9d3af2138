import {useEffect, useEffectEvent} from 'react';

import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {actionsBNPL} from '@/shared/finance/operations/bnpl';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useFirstUrl} from '@/shared/web-page/useFirstUrl';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurantId} from '@/store/useRestaurant';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

/** The partner's form for the shop's buy-now-pay-later offer. */
const BnplFormOffer: Screen = () => {
  const dispatch = useAppDispatch();
  const businessId = useRestaurantId();
  const formUrl = useAppSelector(({bnpl}) => bnpl.value?.formUrl);
  const url = useFirstUrl(formUrl);
  const leave = useLeaveScreen();

  // A link opens the page before the home has loaded the offer, and for a shop that has none.
  const loadOffer = useEffectEvent(async (id: number) => {
    const [offer] = await execPromise(dispatch(actionsBNPL.getBnplFormOffer(id)));
    if (!offer?.formUrl) leave();
  });
  useEffect(() => {
    if (businessId && !url) void loadOffer(businessId);
  }, [businessId, url]);

  return <OMXWebview testID="BNPLFormWebview" url={url} />;
};

export default BnplFormOffer;
