import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {confirmCancellation} from '@/features/orders/order/cancelOrder';
import {buildCancelRequestWithoutCall} from '@/features/orders/order/cancelRequest';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {AppThunk} from '@/store/types';
import {cancelBeforeFollowUp, onCancelSuccess, onOutOfStock} from '../../afterCancel';
import {trackCancelAbortPress, trackCancelConfirmPress, trackConfirmCancelImpression} from '../../cancelTracking';
import {describeClosingAfterCancel, onNotAvailableWithoutCall, onShopClosed} from '../../closeAfterCancel';
import type {CancelFlow} from '../../useCancelFlow';

// Cancels an order without a call to the customer. With a call, `cancelAfterCall` cancels it.

export const isNewDelivery = ({orderStatus, customerType}: OrderDetail) =>
  orderStatus === ORDER_STATUS.CREATED && customerType === CUSTOMER_TYPE.DELIVERY;

/** Cancels the order. Some reasons also close the shop, or ask which dishes have run out. */
const cancelNow =
  (flow: CancelFlow, reason: string): AppThunk<Promise<void>> =>
  async dispatch => {
    const cancellation = {...flow, isFromConfirmPage: false};
    const hasFollowUp = await dispatch(cancelBeforeFollowUp(cancellation, buildCancelRequestWithoutCall(reason)));
    if (!hasFollowUp) return;
    switch (reason) {
      case 'SHOP_CLOSED':
        await dispatch(onShopClosed(cancellation));
        break;
      case 'NOT_AVAILABLE':
        await dispatch(onNotAvailableWithoutCall(cancellation));
        break;
      case 'OUT_OF_STOCK':
        dispatch(onOutOfStock(cancellation, {allowsNewScreen: isNewDelivery(flow.order)}));
        break;
      default:
        dispatch(onCancelSuccess(cancellation));
    }
  };

/** Asks staff to confirm the cancellation, and then cancels the order. */
export const askBeforeCancel =
  (flow: CancelFlow, reason: string): AppThunk =>
  dispatch => {
    trackConfirmCancelImpression();
    const onConfirm = () => {
      trackCancelConfirmPress();
      void dispatch(cancelNow(flow, reason));
    };
    const closingText = describeClosingAfterCancel(reason, {...flow, isFromConfirmPage: false});
    dispatch(confirmCancellation(flow.order, {onClose: trackCancelAbortPress, onConfirm, closingText}));
  };
