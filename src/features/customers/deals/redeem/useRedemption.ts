import {useEffect, useRef, useState} from 'react';

import {dealState} from '@/base/constants/promotions';
import {navigate} from '@/base/navigate';
import {customTrackEvent} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {AppPermission, permissionMessage, requestAppPermission} from '@/ui/appPermission';
import {askForSettings} from '@/ui/photos/cameraAccess';

import {actionsDeal} from '../operations/deal';

const scannedCoupon = () => getStore().getState().deal.redemptionDetail.value;

/** From the scanned code to the meal: looks the coupon up, asks, redeems it, and tells the code for the shop. */
export function useRedemption(businessId: number | undefined) {
  const dispatch = useAppDispatch();
  const [isAsking, setIsAsking] = useState(false);
  const [isTelling, setIsTelling] = useState(false);
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]);
  useEffect(() => () => timers.current.forEach(clearTimeout), []);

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
      if (await requestAppPermission(AppPermission.Camera)) navigate('scanQRCode', {onBarCodeRead: lookUp});
      else askForSettings(permissionMessage([AppPermission.Camera]));
    });

  const redeem = () =>
    run(async () => {
      setIsAsking(false);
      const {couponId, orderState} = scannedCoupon();
      if (!businessId || !couponId || orderState !== dealState.PAID) return;
      await dispatch(actionsDeal.confirmRedeemDeal(couponId, businessId));
      if (scannedCoupon().couponId !== couponId) return;
      timers.current = [setTimeout(() => setIsTelling(true), 500), setTimeout(() => setIsTelling(false), 4000)];
    });

  return {scan, isBusy, isAsking, redeem, cancel: () => setIsAsking(false), isTelling};
}
