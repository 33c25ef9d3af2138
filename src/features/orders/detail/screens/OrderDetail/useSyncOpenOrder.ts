import {useIsFocused} from '@react-navigation/native';
import {useEffect, useState} from 'react';
import {AsyncOrderBottomSheetType, eventAsyncOrder} from '@/features/orders/order/state/asyncOrder';
import type {OrderIds} from '@/shared/orders/knownOrders';
import {useAppDispatch} from '@/store/hooks';
import {closeEditToast, syncOpenOrder} from '../../syncOpenOrder';

/** Keeps the order up to date. If others cancel it, tells staff as soon as they are on this page. */
export function useSyncOpenOrder({orderId, businessId}: OrderIds, isReadonly: boolean) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const [isCancelledByOthers, setIsCancelledByOthers] = useState(false);
  useEffect(
    () => (isReadonly ? undefined : syncOpenOrder({orderId, businessId}, () => setIsCancelledByOthers(true))),
    [orderId, businessId, isReadonly],
  );
  useEffect(() => (isFocused ? closeEditToast : undefined), [isFocused]);

  const mustTellCancellation = isCancelledByOthers && isFocused && !isReadonly;
  useEffect(() => {
    if (!mustTellCancellation) return;
    // After each navigation, `screenStateListener` closes any open bottom sheet, so open this sheet after that.
    queueMicrotask(() => dispatch(eventAsyncOrder.showBottomSheet(AsyncOrderBottomSheetType.CANCEL_ORDER_OUTSYNCED)));
  }, [dispatch, mustTellCancellation]);
}
