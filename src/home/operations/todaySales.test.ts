/*
 * Opens two shops of one chain in turn and loads the sales of each, with the second load made to
 * fail. No new sales can arrive for the second shop, so a value left in the store at the end would
 * be the first shop's.
 */
import {store} from '@/app/store';
import {execPromise} from '@/base/execPromise';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';

import {actionsTodaySales} from './todaySales';

const {dispatch, getState} = store;

runBackend();

it("One shop's sales are never shown for the next shop", async () => {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  const sales = () => getState().todaySales.value;
  const [first, second] = businessSelectors.allBusinessList(getState());
  const open = async (business = first) => {
    if (!business) throw new Error('The chain has no two shops');
    await dispatch(actionsRestaurant.set(business));
    const {publicId} = business.businessInformation;
    await execPromise(dispatch(actionsTodaySales.update({startTime: 0, endTime: Date.now()}, publicId)));
  };
  await open();
  // Shows that the first load did store something. Without this, the last check would also pass if
  // sales never reached the store.
  expect(sales()).toBeDefined();
  // Set after the first shop's load, which has to succeed.
  backend.fail({operation: 'getSalesByPaymentMethod', status: 503});
  await open(second);
  expect(sales()).toBeUndefined();
});
