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
  leaveUnlessCancellable,
  onOutOfStock,
} from '../../afterCancel';
import type {CancelFlow} from '../../useCancelFlow';
import {OutOfStockNotice} from './OutOfStockNotice';

const editInstead = () => editOpenOrder(EDIT_ORDER_ORIGIN.CANCEL_ORDER);

/** Accepts a new order, and opens its editor. If a colleague was faster, only opens the editor. */
const acceptAndEdit =
  ({order}: CancelFlow): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const selectOpenOrder = () => getState().orderDetail.value;
    const isStillHere = () => selectOpenOrder()?.id === order.id && isInCancelFlow();
    /** Called once the order is accepted. Returns true if its ticket has to wait for the edit. */
    const openEditorAndHoldTicket = () => {
      if (!isStillHere()) return false;
      navigate('editOrder', {origin: EDIT_ORDER_ORIGIN.CANCEL_ORDER});
      return true;
    };
    const acceptance = dispatch(
      actionsOrderDetailPage.updateOrderStatus(ORDER_STATUS.IN_PROGRESS, openEditorAndHoldTicket),
    );
    const [, failure] = await execPromise(acceptance);
    // After a success, `openEditorAndHoldTicket` has opened the editor.
    if (!failure || !isStillHere()) return;
    const hasColleagueAccepted = selectOpenOrder()?.orderStatus === ORDER_STATUS.IN_PROGRESS;
    if (hasColleagueAccepted) await dispatch(editInstead());
    else dispatch(leaveUnlessCancellable(order));
  };

const cancelNewOrder =
  (flow: CancelFlow): AppThunk<Promise<void>> =>
  async dispatch => {
    const request = {rejectReason: PREDEFINED_REASONS.OUT_OF_STOCK, rejectDescription: ''};
    const cancellation = {...flow, popTo: 'order', isFromConfirmPage: false};
    const hasFollowUp = await dispatch(cancelBeforeFollowUp(cancellation, request));
    if (hasFollowUp) dispatch(onOutOfStock(cancellation, {allowsNewScreen: true}));
  };

type Props = {
  flow: CancelFlow;
  isVisible: boolean;
  onClose: () => void;
  onCancelAcceptedOrder: () => void;
};

/** `OutOfStockNotice` with the steps behind its buttons: staff edit the order, or cancel it all the same. */
export function OutOfStockPopup({flow, isVisible, onClose, onCancelAcceptedOrder}: Props) {
  const dispatch = useAppDispatch();
  const isNew = flow.order.orderStatus === ORDER_STATUS.CREATED;
  const [edit, isOpening] = useOneAtATime(() => dispatch(isNew ? acceptAndEdit(flow) : editInstead()));
  const cancel = () => {
    if (isNew) void dispatch(cancelNewOrder(flow));
    else onCancelAcceptedOrder();
  };
  const closeAndContinue = (step: () => void) => {
    onClose();
    dispatch(continueUnlessOrderChanged(flow.order, step));
  };
  return (
    <>
      {/* While a new order is being accepted, `Cancelling` covers the page. */}
      <Spinner visible={isOpening && !isNew} />
      <OutOfStockNotice
        order={flow.order}
        isVisible={isVisible}
        texts={isNew ? 'order.outOfStockPopup' : 'order.outOfStockAfterAcceptPopup'}
        editCategory={isNew ? 'acceptOrderButton' : 'editOrderRemindButton'}
        onEdit={() => closeAndContinue(edit)}
        onCancel={() => closeAndContinue(cancel)}
      />
    </>
  );
}
