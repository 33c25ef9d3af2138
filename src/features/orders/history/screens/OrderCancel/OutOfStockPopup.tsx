import {PREDEFINED_REASONS} from '@/base/constants/cancelReasons';
import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {cancelOrder} from '@/features/orders/order/cancelOrder';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import {EDIT_ORDER_ORIGIN} from '@/features/orders/order/operations/orderGates';
import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {onOutOfStock} from '../../afterCancel';
import type {CancelFlow} from '../../useCancelFlow';
import {OutOfStockNotice} from './OutOfStockNotice';

export const editInstead = () => navigate('editOrder', {popTo: 'orderDetail', origin: EDIT_ORDER_ORIGIN.CANCEL_ORDER});

const acceptAndEdit = (): AppThunk<Promise<void>> => async dispatch => {
  const toEditor = () => {
    editInstead();
    return true;
  };
  await execPromise(dispatch(actionsOrderDetailPage.updateOrderStatus(ORDER_STATUS.IN_PROGRESS, toEditor)));
};

const cancelForStock =
  ({order, restaurant}: CancelFlow): AppThunk<Promise<void>> =>
  async dispatch => {
    const request = {rejectReason: PREDEFINED_REASONS.OUT_OF_STOCK, rejectDescription: ''};
    if (!(await dispatch(cancelOrder(order, request)))) return;
    dispatch(onOutOfStock({order, restaurant, popTo: 'order', isConfirmed: false}, true));
  };

type Props = {flow: CancelFlow; isVisible: boolean; onClose: () => void};

/** For a new delivery: accept it and change it, rather than cancel. */
export function OutOfStockPopup({flow, isVisible, onClose}: Props) {
  const dispatch = useAppDispatch();
  const closeAnd = (go: AppThunk<Promise<void>>) => () => {
    onClose();
    void dispatch(go);
  };
  return (
    <OutOfStockNotice
      isVisible={isVisible}
      texts="order.outOfStockPopup"
      keepCategory="acceptOrderButton"
      onKeep={closeAnd(acceptAndEdit())}
      onCancel={closeAnd(cancelForStock(flow))}
    />
  );
}
