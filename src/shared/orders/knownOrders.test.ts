import {store} from '@/app/store';
import {registerActivityLogger} from '@/base/userLog';
import {updateOrder} from '@/store/listedOrder';
import {listedOrder} from '@/testing/listedOrder';
import {keepNumberForLog, note} from './knownOrders';

it('the log names an order by its id, and also by its short number once a list or the order itself is loaded', () => {
  const lines: string[] = [];
  registerActivityLogger({record: (_, line) => lines.push(line), upload: async () => ({status: 'SUCCESS'})});
  const ids = {orderId: 71012, businessId: 1001};
  note(ids, {arrival: 'event'});
  store.dispatch(updateOrder(listedOrder({id: 71012, orderId: 'RM-251225-5034'})));
  note(ids, {silence: 'of another branch'});
  const ofOtherBranch = {orderId: 71013, businessId: 1002};
  note(ofOtherBranch, {arrival: 'event'});
  keepNumberForLog({id: 71013, orderId: 'RM-251225-5036'});
  note(ofOtherBranch, {verdict: 'unseen'});
  expect(lines).toEqual([
    '71012 {"arrival":"event"}',
    '71012 (5034) {"silence":"of another branch"}',
    '71013 {"arrival":"event"}',
    '71013 (5036) {"verdict":"unseen"}',
  ]);
});
