/*
 * Checks the time that the home shows for the next change of the delivery status. `show` starts a
 * new session, overrides parts of the loaded shop in the store and renders the switch. The tests
 * that depend on the time set the clock before they call it.
 */
import {render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {DAYS} from '@/base/constants/dates';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';

import {DeliverySwitch} from './DeliverySwitch';

runBackend();
// Otherwise, the faked clock of one test would carry over to the next.
afterEach(() => void jest.useRealTimers());

/**
 * `information` is spread last, so it can replace the default hours of 10:00 to 21:00 and add a
 * holiday.
 */
async function show(followsHours: boolean, isOpen: boolean, information: object = {}) {
  await startOverAt(backend);
  const shop = store.getState().restaurant.value;
  if (!shop?.businessSetting) throw new Error('The shop was not loaded');
  const businessSetting = {...shop.businessSetting, autoOpenCloseDelivery: followsHours};
  const deliveryStatus = {...shop.deliveryStatus, allowedToPlaceOrder: isOpen};
  const deliveryHours = DAYS.map(day => ({day, from: '10:00', to: '21:00'}));
  const businessInformation = {...shop.businessInformation, deliveryHours, ...information};
  store.dispatch(eventRestaurant.setRestaurant({...shop, businessInformation, businessSetting, deliveryStatus}));
  render(
    <Provider store={store}>
      <DeliverySwitch />
    </Provider>,
  );
}

it.each([
  [true, true],
  [true, false],
  [false, true],
  [false, false],
])(
  'only shows an end of the status if the shop follows its hours (%s), open or not (%s)',
  async (followsHours, isOpen) => {
    await show(followsHours, isOpen);
    // A shop that doesn't follow its hours has no planned change, so no time may appear.
    expect(screen.queryAllByTestId('manageBranch_deliveryStatusUntil').length > 0).toBe(followsHours);
  },
);

// At 10:02 the shop should have opened, but its status still says closed: the text must keep 10:00
// and not jump to 21:00. `\D+` allows no digit before the time, so a date would fail too.
it.each([
  ['10:02', false, /^\D+10:00\)$/],
  ['21:02', true, /^\D+21:00\)$/],
])(
  'at %s, before the app has loaded the new status, it still shows the time of this change',
  async (now, isOpen, read) => {
    // With `advanceTimers`, the faked clock keeps moving, so waits in `show` can end.
    jest.useFakeTimers({now: new Date(`2026-12-30T${now}`), advanceTimers: true});
    await show(true, isOpen);
    expect(screen.getByTestId('manageBranch_deliveryStatusUntil')).toHaveTextContent(read);
  },
);

// A holiday that covers all of 31 December moves the opening to 1 January at 10:00. One that ends
// at 12:00 falls inside the opening hours, so the shop opens at 12:00. Next week's holiday doesn't
// delay the opening on the next morning.
it.each([
  ['a day', '2026-12-31T00:00', '2026-12-31T23:59:59.999', '1 ม.ค. 10:00'],
  ['three days', '2026-12-31T00:00', '2027-01-02T23:59:59.999', '3 ม.ค. 10:00'],
  ['the first hours of a day', '2026-12-31T09:00', '2026-12-31T12:00', '31 ธ.ค. 12:00'],
  ['next week', '2027-01-06T00:00', '2027-01-06T23:59:59.999', '31 ธ.ค. 10:00'],
])('on the evening before a holiday for %s, it shows when the shop opens again', async (_, from, to, read) => {
  jest.useFakeTimers({now: new Date('2026-12-30T22:00'), advanceTimers: true});
  // The shop closes at midnight, and one of its time slots is inside the other.
  const deliveryHours = DAYS.flatMap(day => [
    {day, from: '10:00', to: '00:00'},
    {day, from: '13:00', to: '14:00'},
  ]);
  // Dates with a time but no zone are read as local time, like the faked clock above.
  const [temporaryCloseStartDate, temporaryCloseEndDate] = [from, to].map(date => new Date(date).getTime());
  await show(true, false, {deliveryHours, temporaryCloseStartDate, temporaryCloseEndDate});
  expect(screen.getByTestId('manageBranch_deliveryStatusUntil')).toHaveTextContent(read, {exact: false});
});
