/*
 * Checks when a shop's pages are blocked, against the app's real store and a simulated backend.
 * Each test first signs in as a user whose managed shop suits the case, then calls the functions
 * and looks at their results or at the recorded requests.
 */
import {store} from '@/app/store';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {isGpOverdue, shouldShowDeliveryDisallowedDetail} from './deliveryDisallowed';

const {getState} = store;

runBackend();

async function open(email: string) {
  await startOverAt(backend, {situation: 'suspended-shops', email});
  // Drops the requests made while the session started, so that `hasRequestedReason` sees just
  // those of the test.
  backend.requests.length = 0;
}
const hasRequestedReason = () =>
  backend.requests.some(({operation}) => operation === 'getRestaurantDeliveryDisallowedReason');

it('the reason is requested only for a suspended managed shop, or for another shop', async () => {
  await open('owner@example.com');
  await expect(shouldShowDeliveryDisallowedDetail()).resolves.toBe(true);
  // The same shop was blocked a moment ago. Without an answer there is no record, so its pages may
  // open.
  backend.fail({operation: 'getRestaurantDeliveryDisallowedReason', message: '500 Not now'});
  await expect(shouldShowDeliveryDisallowedDetail()).resolves.toBe(false);

  await open('kitchen@example.com');
  await expect(shouldShowDeliveryDisallowedDetail()).resolves.toBe(false);
  expect(hasRequestedReason()).toBe(false);
  // An explicit id skips the shortcut through the managed shop's flag, so this call has to ask the
  // backend.
  await expect(shouldShowDeliveryDisallowedDetail(4001)).resolves.toBe(false);
  expect(hasRequestedReason()).toBe(true);
});

it('the debts of the managed shop block no other shop', async () => {
  await open('kitchen@example.com');
  const shop = getState().restaurant.value;
  if (!shop) throw new Error('No shop is managed');
  const businessInformation = {...shop.businessInformation, deliveryDisallowed: true};
  // `dueTime` is a timestamp, so 1 lies in 1970 and the debt is long overdue. `isGpOverdue` also
  // needs the flag set above.
  const owing = {...shop, businessInformation, gpSummary: {outstandingBalance: 1, dueTime: 1}};
  store.dispatch(eventRestaurant.setRestaurant(owing));
  const other = getState().chain.value?.data.find(({id}) => id !== shop.id);
  await expect(shouldShowDeliveryDisallowedDetail(shop.id)).resolves.toBe(true);
  await expect(shouldShowDeliveryDisallowedDetail(other?.id ?? 0)).resolves.toBe(false);
});

it('a fee is overdue from the day after it was due', async () => {
  await open('mart@example.com');
  const shop = getState().restaurant.value;
  if (!shop?.gpSummary) throw new Error('The shop came without its fees');
  // Keeps the shop's `businessInformation`, whose `deliveryDisallowed` must be set for any of
  // these debts to count.
  const owing = (outstandingBalance: number, dueTime?: number) => ({...shop, gpSummary: {outstandingBalance, dueTime}});
  const due = new Date('2026-05-06T08:00').getTime();
  // Whole days are compared: almost 16 hours late is still the due day, while two minutes later
  // the next day has begun.
  expect(isGpOverdue(owing(0.01, due), new Date('2026-05-06T23:59'))).toBe(false);
  expect(isGpOverdue(owing(0.01, due), new Date('2026-05-07T00:01'))).toBe(true);
  expect(isGpOverdue(owing(0, due), new Date('2026-05-07T00:01'))).toBe(false);
  // Without a due date, no balance counts as overdue.
  expect(isGpOverdue(owing(100), new Date())).toBe(false);
  expect(isGpOverdue(undefined)).toBe(false);
});
