import type {Screen} from '@/base/screen';
import {useLoad} from '@/base/useLoad';
import {actionsBNPL} from '@/shared/finance/operations/bnpl';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useFirstUrl} from '@/shared/web-page/useFirstUrl';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurantId} from '@/store/useRestaurant';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {WaitingPage} from '@/ui/WaitingPage';

/** The partner's form for the shop's buy-now-pay-later offer. */
const BnplFormOffer: Screen = () => {
  const dispatch = useAppDispatch();
  const businessId = useRestaurantId();
  const latestUrl = useAppSelector(({bnpl}) => bnpl.value?.formUrl);
  const url = useFirstUrl(latestUrl);
  const leave = useLeaveScreen();

  // A deep link can open this page before the home has loaded the offer, or for a shop without one.
  const [load, hasFailed] = useLoad(async () => {
    if (!businessId || url) return;
    const offer = await dispatch(actionsBNPL.getBnplFormOffer(businessId));
    if (!offer?.formUrl) leave();
  }, [businessId]);

  if (hasFailed && !url) return <WaitingPage hasFailed retry={load} />;
  return <OMXWebview testID="BNPLFormWebview" url={url} />;
};

export default BnplFormOffer;
