import {navigate} from '@/base/navigate';
import {buildCancelRequestAfterCall} from '@/features/orders/order/cancelRequest';
import {hasHalfHalfSubsidy, isInProgressWithoutSubsidy} from '@/features/orders/order/cancelTerms';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {AppThunk} from '@/store/types';
import {
  type Cancellation,
  cancelBeforeFollowUp,
  isInCancelFlow,
  onCancelSuccess,
  onOutOfStock,
} from '../../afterCancel';
import {trackCancelHalfHalf, trackInProgressCancel} from '../../cancelTracking';
import {onCloseSoon, onNotAvailable, onShopClosed} from '../../closeAfterCancel';
import type {CancelFlow} from '../../useCancelFlow';

type AskReopeningTime = (cancellation: Cancellation, closeTime: Date) => void;

export const openReadonly = ({id, business}: OrderDetail) =>
  navigate('orderDetail', {orderId: id, readonly: true, businessId: business?.id});

/** After the order is cancelled, does what the reason demands, such as closing the shop. */
const followUp =
  (cancellation: Cancellation, reason: string, askReopeningTime: AskReopeningTime): AppThunk<Promise<void>> =>
  async dispatch => {
    const {order} = cancellation;
    switch (reason) {
      case 'OUT_OF_STOCK':
        dispatch(onOutOfStock(cancellation, {allowsNewScreen: true}));
        break;
      case 'NOT_AVAILABLE':
        await dispatch(onNotAvailable(cancellation, closeTime => askReopeningTime(cancellation, closeTime)));
        break;
      case 'ALMOST_CLOSE':
        await dispatch(onCloseSoon(cancellation));
        break;
      case 'SHOP_CLOSED':
        await dispatch(onShopClosed(cancellation));
        break;
      default:
        // For a half-half order, the cancelled order's page takes the place of the toast.
        if (!hasHalfHalfSubsidy(order)) dispatch(onCancelSuccess(cancellation));
        else if (isInCancelFlow()) openReadonly(order);
    }
  };

/**
 * Cancels the order of `flow`, and then does what the reason demands.
 * `askReopeningTime`: asks staff when the shop opens again, for the reason "NOT_AVAILABLE".
 */
export const cancelAfterCall =
  (flow: CancelFlow, reason: string, askReopeningTime: AskReopeningTime): AppThunk<Promise<void>> =>
  async dispatch => {
    const {order} = flow;
    if (hasHalfHalfSubsidy(order)) trackCancelHalfHalf(reason, 'cancel');
    else if (isInProgressWithoutSubsidy(order)) trackInProgressCancel(order, 'cancelOrderFinal', reason);

    const cancellation = {...flow, isFromConfirmPage: true};
    const hasFollowUp = await dispatch(cancelBeforeFollowUp(cancellation, buildCancelRequestAfterCall(order, reason)));
    if (hasFollowUp) await dispatch(followUp(cancellation, reason, askReopeningTime));
  };
