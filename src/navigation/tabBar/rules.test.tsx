/*
 * Checks three rules with tables of cases: what the order button does, which history filters
 * count, and when the introduction to self-pickup is due. The rules are called directly with plain
 * values, without a store or any rendering.
 */
import {isIntroDue} from '@/features/menu/list/selfPickupIntro';
import {getSelectedTypes} from '@/features/orders/history/reloadHistory';
import {dateLib} from '@/i18n/dates';
import type {Business} from '@/store/business';
import {ETodayOrderButton} from '@/ui/tabRoutes';

import {getOrderButtonAction} from './orderButton';

const {Empty, ShowTodayOrder, NotDisplayOnRoamly, OutOfServiceRegion} = ETodayOrderButton;

// Each row holds the shop, the test mode and the expected action. The first row shows that a
// missing shop wins over test mode, and the fifth and seventh that an unapproved menu wins over
// the region.
test.each([
  [undefined, true, Empty],
  [{showTodayOrder: true}, false, ShowTodayOrder],
  [{showTodayOrder: false}, true, ShowTodayOrder],
  [{menuApproved: true, inServiceRegion: true}, false, NotDisplayOnRoamly],
  [{menuApproved: false, inServiceRegion: true}, false, Empty],
  [{menuApproved: true, inServiceRegion: false}, false, OutOfServiceRegion],
  [{menuApproved: false, inServiceRegion: false}, false, Empty],
])('the function of the order button for the shop %j, in test mode: %s', (shop, isTestMode, state) => {
  // The flat shop serves as its own businessInformation, so that inServiceRegion is found where
  // the function reads it. An undefined shop stays undefined.
  const business = shop && ({...shop, businessInformation: shop} as unknown as Business);
  expect(getOrderButtonAction(business, isTestMode)).toBe(state);
});

const entry = (sort: 'status' | 'customer', type: string) => ({sort, type, name: type});
const finished = entry('status', 'FINISH');
const cancelled = entry('status', 'CANCELED');
const pickup = entry('customer', 'PICKUP');

// Each row holds the filter, the expected statuses and the expected customer types. Both statuses
// together, or all three customer types, must give an empty list, while the other kind keeps its
// own choice.
test.each([
  [[], [], []],
  [[finished], ['FINISH'], []],
  [[finished, cancelled, pickup], [], ['PICKUP']],
  [[entry('customer', 'DELIVERY'), pickup, entry('customer', 'DINE_IN')], [], []],
])('a history filter with all entries chosen filters nothing', (filter, statuses, customers) => {
  expect([getSelectedTypes(filter, 'status'), getSelectedTypes(filter, 'customer')]).toEqual([statuses, customers]);
});

/**
 * A fixed time, passed to the rule as well, keeps the cases independent of the day they run on.
 */
const now = dateLib('2026-05-20T12:00');
const ago = (days: number, hours = 0) => now.subtract(days, 'day').subtract(hours, 'hour').toISOString();

// The limit lies between the fourth and fifth rows: 7 days and 5 hours after the first sight it is
// still due, after 8 days no longer. The last row expects an unreadable first date to count as
// due.
test.each([
  [undefined, true],
  [{firstSeenDate: ago(0), lastSeenDate: null, notShowAgain: false}, true],
  [{firstSeenDate: ago(0), lastSeenDate: ago(0), notShowAgain: false}, false],
  [{firstSeenDate: ago(7, 5), lastSeenDate: ago(1), notShowAgain: false}, true],
  [{firstSeenDate: ago(8), lastSeenDate: ago(1), notShowAgain: false}, false],
  [{firstSeenDate: ago(2), lastSeenDate: ago(1), notShowAgain: true}, false],
  [{firstSeenDate: 'x', lastSeenDate: ago(1), notShowAgain: false}, true],
])('the introduction to self-pickup is due after %j: %s', (seen, isDue) => {
  expect(isIntroDue(seen, now)).toBe(isDue);
});
