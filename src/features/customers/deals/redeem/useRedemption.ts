import {useEffect, useState} from 'react';

import {dealState} from '@/base/constants/promotions';
import {navigate} from '@/base/navigate';
import {customTrackEvent} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {wait} from '@/base/wait';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {AppPermission, requestPermissionWithAlert} from '@/ui/appPermission';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';

import {actionsDeal} from '../operations/deal';

const scannedCoupon = () => getStore().getState().deal.redemptionDetail.value;

/** From the scanned code to the meal: looks the coupon up, asks, redeems it, and tells the code for the shop. */
export function useRedemption(businessId: number | undefined) {
  const dispatch = useAppDispatch();
  const [isAsking, setIsAsking] = useState(false);
  const [isTelling, setIsTelling] = useState(false);
  const isScreenVisible = useIsScreenVisible();
  // Staff note the code down: it stands there for a while from when they see it.
  useEffect(() => {
    if (!isTelling || !isScreenVisible) return undefined;
    const timer = setTimeout(() => setIsTelling(false), 3500);
    return () => clearTimeout(timer);
  }, [isTelling, isScreenVisible]);

  // One coupon at a time: the answer about an earlier one must not stand under the question about the next.
  const [run, isBusy] = useOneAtATime((work: () => Promise<void>) => work());

  const lookUp = (text: string) =>
    run(async () => {
      if (!businessId) return;
      dispatch(actionsDeal.setRedemptionDetail({}));
      await dispatch(actionsDeal.getRedemptionDetail(businessId, text));
      setIsAsking(true);
    });

  const scan = () =>
    run(async () => {
      customTrackEvent({ec: 'qrCodeButton', ea: 'openCamera', el: 'deal'});
      if (await requestPermissionWithAlert(AppPermission.Camera)) navigate('scanQRCode', {onBarCodeRead: lookUp});
    });

  const redeem = () =>
    run(async () => {
      setIsAsking(false);
      const {couponId, orderState} = scannedCoupon();
      if (!businessId || !couponId || orderState !== dealState.PAID) return;
      await dispatch(actionsDeal.confirmRedeemDeal(couponId, businessId));
      if (scannedCoupon().couponId !== couponId) return;
      await wait(500);
      setIsTelling(true);
    });

  return {scan, isBusy, isAsking, redeem, cancel: () => setIsAsking(false), isTelling};
}
