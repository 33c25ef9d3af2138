import {PREDEFINED_REASONS} from '@/base/constants/cancelReasons';
import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {useOneAtATime} from '@/base/useOneAtATime';
import {editOpenOrder} from '@/features/orders/order/operations/editOpenOrder';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import {EDIT_ORDER_ORIGIN} from '@/features/orders/order/operations/orderGates';
import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {Spinner} from '@/ui/Spinner';
import {
  cancelBeforeFollowUp,
  continueUnlessOrderChanged,
  isInCancelFlow,
  onOutOfStock,
  onRefused,
} from '../../afterCancel';
import type {CancelFlow} from '../../useCancelFlow';
import {OutOfStockNotice} from './OutOfStockNotice';

const editInstead = () => editOpenOrder(EDIT_ORDER_ORIGIN.CANCEL_ORDER);

const acceptAndEdit =
  (flow: CancelFlow): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const toEditor = () => {
      if (getState().orderDetail.value?.id !== flow.order.id || !isInCancelFlow()) return false;
      navigate('editOrder', {origin: EDIT_ORDER_ORIGIN.CANCEL_ORDER});
      return true;
    };
    const acceptance = dispatch(actionsOrderDetailPage.updateOrderStatus(ORDER_STATUS.IN_PROGRESS, toEditor));
    const [, failure] = await execPromise(acceptance);
    const open = getState().orderDetail.value;
    if (!failure || open?.id !== flow.order.id || !isInCancelFlow()) return;
    // Others were faster, which staff read there.
    if (open.orderStatus === ORDER_STATUS.IN_PROGRESS) await dispatch(editInstead());
    else dispatch(onRefused(flow));
  };

const cancelForStock =
  (flow: CancelFlow): AppThunk<Promise<void>> =>
  async dispatch => {
    const request = {rejectReason: PREDEFINED_REASONS.OUT_OF_STOCK, rejectDescription: ''};
    const cancelled = {...flow, popTo: 'order', isFromConfirmPage: false};
    if (await dispatch(cancelBeforeFollowUp(cancelled, request))) dispatch(onOutOfStock(cancelled, true));
  };

type Props = {
  flow: CancelFlow;
  isVisible: boolean;
  onClose: () => void;
  /** Goes on to the cancellation of an accepted order. */
  onConfirm: () => void;
};

/** For a delivery: change it, rather than cancel. A new one is accepted for that, unless a colleague does it meanwhile. */
export function OutOfStockPopup({flow, isVisible, onClose, onConfirm}: Props) {
  const dispatch = useAppDispatch();
  const isNew = flow.order.orderStatus === ORDER_STATUS.CREATED;
  const [keep, isOpening] = useOneAtATime(() => dispatch(isNew ? acceptAndEdit(flow) : editInstead()));
  const cancel = () => (isNew ? void dispatch(cancelForStock(flow)) : onConfirm());
  const choose = (step: () => void) => () => {
    onClose();
    dispatch(continueUnlessOrderChanged(flow, step));
  };
  return (
    <>
      <Spinner visible={isOpening && !isNew} />
      <OutOfStockNotice
        order={flow.order}
        isVisible={isVisible}
        texts={isNew ? 'order.outOfStockPopup' : 'order.outOfStockAfterAcceptPopup'}
        keepCategory={isNew ? 'acceptOrderButton' : 'editOrderRemindButton'}
        onKeep={choose(keep)}
        onCancel={choose(cancel)}
      />
    </>
  );
}
