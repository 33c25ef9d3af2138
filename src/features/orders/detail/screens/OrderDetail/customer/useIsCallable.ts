import {useEffect, useEffectEvent, useState} from 'react';
import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {secondsSince} from '@/base/secondsSince';
import {useInterval} from '@/base/useInterval';
import {useRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {hasEnded} from '@/shared/orders/orderEnd';
import {useAppDispatch} from '@/store/hooks';
import {useOpenOrder} from '../../../useOpenOrder';

/** Whom staff want to phone. */
export const CallableType = {CUSTOMER: 0, RIDER: 1} as const;
export type CallableType = (typeof CallableType)[keyof typeof CallableType];

/** True if staff may phone the customer or the rider now: until some time after the order's end. */
export function useIsCallable(type: CallableType): boolean {
  const dispatch = useAppDispatch();
  const {id, restaurantId, orderStatus, customerType} = useOpenOrder();
  const {customerDuration, riderDuration, intervalTime} = useRemoteConfigValue('merchantCallable');
  // Decides whether staff may phone while the time of the order's end is unknown.
  const isCallableWithoutEndTime = useRefactorShowErrorPopupLogicEnabled();
  const [endTime, setEndTime] = useState<number>();
  const [secondsSinceEnd, setSecondsSinceEnd] = useState(0);

  const isEnded = hasEnded(orderStatus);
  const [wasEndedAtFirst] = useState(isEnded);
  const maxSeconds = type === CallableType.CUSTOMER ? customerDuration : riderDuration;
  const isTooLate = secondsSinceEnd > maxSeconds;

  const loadEndTime = useEffectEvent(() => {
    const change = {orderId: id, businessId: restaurantId, orderStatus};
    return execPromise(dispatch(actionsOrderDetail.getOrderStatusChangedTime(change)));
  });
  useEffect(() => {
    if (!isEnded) return;
    loadEndTime().then(([seconds]) => {
      if (!seconds) return;
      setEndTime(seconds * 1000);
      setSecondsSinceEnd(secondsSince(seconds * 1000));
    });
  }, [isEnded]);

  // If the order ends while its page is open, the seconds aren't counted, so staff can phone until they leave the page.
  const isCounting = wasEndedAtFirst && !isTooLate;
  useInterval(() => endTime && setSecondsSinceEnd(secondsSince(endTime)), isCounting ? intervalTime : null);

  if (customerType === CUSTOMER_TYPE.DINE_IN) return false;
  if (!isEnded) return true;
  const isEndTimeKnown = endTime !== undefined;
  return isEndTimeKnown ? !isTooLate : isCallableWithoutEndTime;
}
