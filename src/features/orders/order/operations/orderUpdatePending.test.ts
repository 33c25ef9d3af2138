import {store} from '@/app/store';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {eventToast} from '@/ui/state/toast';
import {actionsOrderUpdatePending} from './orderUpdatePending';

jest.mock('@/base/navigate', () => ({getCurrentRoute: jest.fn(() => 'order'), navigate: jest.fn()}));

const {dispatch, getState} = store;
const FAILED = () => t('order.editOrder.toast.editFail', {value: '1234'});
const DONE = () => t('order.editOrder.toast.editSuccess', {value: '1234'});

/** The toast that this state of the order brings up. */
function see(updatePending: boolean, epaymentStatus: string | null) {
  dispatch(eventToast.closeToast());
  const order = {id: 7, orderId: 'RM-1-1234', business: {id: 1001}, updatePending, epaymentStatus} as OrderDetail;
  dispatch(actionsOrderUpdatePending.updatePending(order));
  return getState().toast.text;
}
const entries = () => getState().orderUpdatePending.orderPendings;

beforeEach(() => {
  dispatch({type: 'RESET'});
});

it('tells once that the payment failed, and how the edit ended', () => {
  expect([see(false, null), entries()]).toEqual([undefined, []]);
  expect(see(true, 'WAITING')).toBeUndefined();
  expect(see(true, 'FAILED')).toBe(FAILED());
  expect(see(true, 'FAILED')).toBeUndefined();
  expect(see(true, 'WAITING')).toBeUndefined();
  expect(see(false, 'COMPLETED')).toBe(DONE());
  getState().toast.onPress?.();
  expect(navigate).toHaveBeenCalledWith('orderDetail', {orderId: 7, businessId: 1001});
});

it('lets a settled edit be until the merchant has seen it', () => {
  expect(see(true, 'FAILED')).toBe(FAILED());
  see(false, 'COMPLETED');
  expect(see(true, 'FAILED')).toBeUndefined();
  expect(entries()).toEqual([{id: 7, updatePending: false, epaymentStatus: 'COMPLETED'}]);
  dispatch(actionsOrderUpdatePending.removeUpdatePendingById(7));
  expect(see(true, 'FAILED')).toBe(FAILED());
});

it('is quiet while an order is on screen, but takes note', () => {
  jest.mocked(getCurrentRoute).mockReturnValue('orderDetail');
  expect(see(true, 'FAILED')).toBeUndefined();
  expect(entries()).toHaveLength(1);
});
