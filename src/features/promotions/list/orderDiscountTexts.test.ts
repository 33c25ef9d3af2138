/*
 * Checks the texts and the display state of order discounts at a fixed moment, in English. Each
 * case changes a running discount from `promotion`, and the status from `getDisplayState` goes on
 * into `periodText`, as the text depends on it.
 */
import {changeLanguage} from '@/i18n/i18n';
import type {MinimumPurchasePromotion} from '@/shared/promotions/state/promotion';

import {getDisplayState, periodText, titleOf} from './orderDiscountTexts';

/**
 * Months count from 0, so this is 15 June 2026 at noon, local time. `day(5)` is then noon on 20
 * June.
 */
const NOON = new Date(2026, 5, 15, 12).getTime();
const day = (offset: number) => NOON + offset * 86_400_000;

// The clock is frozen at `NOON`; otherwise the expected dates and day counts would depend on when
// the tests run.
beforeAll(async () => {
  await changeLanguage('en');
  jest.useFakeTimers({now: NOON});
});
afterAll(() => jest.useRealTimers());

/**
 * The spread is shallow: a case that passes `date` replaces the whole object, so it has to give
 * both dates.
 */
const promotion = (changes: object) =>
  ({
    status: 'ACTIVE',
    info: {discountType: 'FIXED_DISCOUNT', discount: 30},
    date: {startDate: day(-1), endDate: day(5), daysOfWeek: [], timePeriods: []},
    ...changes,
  }) as unknown as MinimumPurchasePromotion;

test.each([
  ['runs', {}, 'Until 20/06/2026 ', false, undefined],
  ['starts in three days', {date: {startDate: day(3), endDate: day(5)}}, 'Start 18/06/2026 ', false, 3],
  ['starts later today', {date: {startDate: NOON + 1000, endDate: day(5)}}, 'Start 15/06/2026 ', false, 0],
  ['has ended', {date: {startDate: day(-9), endDate: day(-2)}}, 'Until 13/06/2026 ', true, undefined],
  ['has the status of an upcoming one', {status: 'COMING_SOON'}, 'Start 14/06/2026 ', true, undefined],
  ['is switched off', {status: 'INACTIVE'}, 'Until 20/06/2026 ', true, undefined],
  ['has a quota', {quota: {maxQuota: 50, usedQuota: 12}}, 'Until 20/06/2026 • Used 12/50 ', false, undefined],
  [
    'has no end date',
    {isNoExpired: true, date: {startDate: day(-9), endDate: day(-2)}},
    'Stay active',
    false,
    undefined,
  ],
])('an order discount that %s has the right text and state', (_what, changes, text, isGrey, daysToStart) => {
  const state = getDisplayState(promotion(changes));
  expect(state).toMatchObject({isGrey, daysToStart});
  expect(periodText(promotion(changes), state.status)).toBe(text);
});

// A `maxDiscount` of 0 means no cap, so the second title leaves it out.
test.each([
  [{discountType: 'FIXED_DISCOUNT', discount: 30}, '฿30 off'],
  [{discountType: 'RATIO_DISCOUNT', percentageAmount: 10, maxDiscount: 0}, '10% off'],
  [{discountType: 'RATIO_DISCOUNT', percentageAmount: 10, maxDiscount: 50}, '10% off, Capped at ฿50'],
])('the title of %o is "%s"', (info, title) => expect(titleOf(promotion({info}))).toBe(title));
