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

/** Delay between the server's response and the banner. */
const BANNER_DELAY_MS = 500;
const BANNER_DURATION_MS = 3500;

const getScannedCoupon = () => getStore().getState().deal.redemptionDetail.value;

/** Redeems a coupon: scans and loads it, asks staff to confirm, then shows its code in the banner. */
export function useRedemption(businessId: number | undefined) {
  const dispatch = useAppDispatch();
  const [isDialogVisible, setIsDialogVisible] = useState(false);
  const [isBannerVisible, setIsBannerVisible] = useState(false);
  const isScreenVisible = useIsScreenVisible();
  // Staff note the code down, so the time only starts when they see this screen.
  useEffect(() => {
    if (!isBannerVisible || !isScreenVisible) return undefined;
    const timer = setTimeout(() => setIsBannerVisible(false), BANNER_DURATION_MS);
    return () => clearTimeout(timer);
  }, [isBannerVisible, isScreenVisible]);

  // One at a time, since the response for one coupon could appear in the dialog of the next.
  const [runAlone, isBusy] = useOneAtATime((work: () => Promise<void>) => work());

  const showCoupon = (code: string) =>
    runAlone(async () => {
      if (!businessId) return;
      dispatch(actionsDeal.setRedemptionDetail({}));
      await dispatch(actionsDeal.getRedemptionDetail(businessId, code));
      setIsDialogVisible(true);
    });

  const scan = () =>
    runAlone(async () => {
      customTrackEvent({ec: 'qrCodeButton', ea: 'openCamera', el: 'deal'});
      if (await requestPermissionWithAlert(AppPermission.Camera)) navigate('scanQRCode', {onBarCodeRead: showCoupon});
    });

  const redeem = () =>
    runAlone(async () => {
      setIsDialogVisible(false);
      const {couponId, orderState} = getScannedCoupon();
      if (!businessId || !couponId || orderState !== dealState.PAID) return;
      await dispatch(actionsDeal.confirmRedeemDeal(couponId, businessId));
      // After a failure, the stored record is empty.
      const isRedeemed = getScannedCoupon().couponId === couponId;
      if (!isRedeemed) return;
      await wait(BANNER_DELAY_MS);
      setIsBannerVisible(true);
    });

  return {scan, isBusy, isDialogVisible, redeem, cancel: () => setIsDialogVisible(false), isBannerVisible};
}
