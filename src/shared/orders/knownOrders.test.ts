import {store} from '@/app/store';
import {registerActivityLog} from '@/base/userLog';
import {type ListedOrder, updateOrder} from '@/store/listedOrder';
import {note} from './knownOrders';

it('names an order in the log by its id, and by the number that staff know as soon as a list has it', () => {
  const lines: string[] = [];
  registerActivityLog({record: (_, line) => lines.push(line), upload: async () => ({status: 'SUCCESS'})});
  const ids = {orderId: 71012, businessId: 1001};
  note(ids, {arrival: 'event'});
  store.dispatch(updateOrder({id: 71012, orderId: 'RM-251225-5034', orderStatus: 'CREATED'} as ListedOrder));
  note(ids, {silence: 'of another branch'});
  expect(lines).toEqual(['71012 {"arrival":"event"}', '71012 (5034) {"silence":"of another branch"}']);
});
