/*
 * Decides whether the customer or the rider of the open order may be called. A running order is
 * callable at once; for an ended one the hook loads the end time and compares the elapsed seconds
 * with the limit for that callee. Dine-in orders are refused whatever their state.
 */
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
import {useOpenOrder} from '../../../openOrder';

/** Whom the restaurant wants to call. */
export const CallableType = {CUSTOMER: 0, RIDER: 1} as const;
/**
 * Shares its name with the object above and resolves to 0 | 1.
 */
export type CallableType = (typeof CallableType)[keyof typeof CallableType];

/** Whether the restaurant may call now: while the order is under way, and for some time after its end. */
export function useIsCallable(type: CallableType): boolean {
  const dispatch = useAppDispatch();
  const {id, restaurantId, orderStatus, customerType} = useOpenOrder();
  const {customerDuration, riderDuration, intervalTime} = useRemoteConfigValue('merchantCallable');
  const isCallableWithoutEndTime = useRefactorShowErrorPopupLogicEnabled();
  const [endTime, setEndTime] = useState<number>();
  const [elapsed, setElapsed] = useState(0);

  const isEnded = hasEnded(orderStatus);
  // Keeps the value from the first render. For an order that ends while the hook is mounted, the
  // interval below stays off, and elapsed keeps what the load has set.
  const [wasEndedAtFirst] = useState(isEnded);
  const duration = type === CallableType.CUSTOMER ? customerDuration : riderDuration;
  // With a limit of 600, a call is still allowed at 600 elapsed seconds, but not at 601.
  const isTooLate = elapsed > duration;

  const loadEndTime = useEffectEvent(() => {
    const wanted = {orderId: id, businessId: restaurantId, orderStatus};
    return execPromise(dispatch(actionsOrderDetail.getOrderStatusChangedTime(wanted)));
  });
  useEffect(() => {
    if (!isEnded) return;
    loadEndTime().then(([seconds]) => {
      // Without a time, endTime stays undefined, and the flag decides in the last line of the
      // hook.
      if (!seconds) return;
      setEndTime(seconds * 1000);
      setElapsed(secondsSince(seconds * 1000));
    });
  }, [isEnded]);

  const isWatching = wasEndedAtFirst && !isTooLate;
  useInterval(() => endTime && setElapsed(secondsSince(endTime)), isWatching ? intervalTime : null);

  if (customerType === CUSTOMER_TYPE.DINE_IN) return false;
  if (!isEnded) return true;
  return endTime === undefined ? isCallableWithoutEndTime : !isTooLate;
}
