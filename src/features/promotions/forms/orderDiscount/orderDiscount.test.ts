/*
 * Runs the checks, the schedule functions and the request builder of the order discount against
 * the real store. Most tests fill the form state, call one of these, and then read the result or
 * the messages back from the store. As the store is shared, both pages are reset before each test.
 * Dates are built in local time, so that the expected weekdays don't depend on the time zone.
 */
import {store} from '@/app/store';
import {dateLib} from '@/i18n/dates';
import {changeLanguage} from '@/i18n/i18n';
import type {MinimumPurchasePromotion} from '@/shared/promotions/state/promotion';
import type {Business} from '@/store/business';

import {actionsEnablePromotionManagePage, type EnablePromotionManagePage} from '../state/enablePromotionManagePage';
import {
  eventMinimumPurchasePromotionPage,
  type MinimumPurchasePromotionPage,
} from '../state/minimumPurchasePromotionPage';
import {getDayOfWeekInNumber, getPromotionTitle, orderDiscountRequest, toForms} from './request';
import {checkAvailableDaysOfWeek, onEndDate, onNoEndSwitch, onStartDate} from './schedule';
import {actionsMinimumPurchasePromotionPage} from './validation';

const {dispatch, getState} = store;
const {validateForm, validateQuota} = actionsMinimumPurchasePromotionPage;

// The expected messages and the title are English texts, so the language has to be set before the
// first test.
beforeAll(() => changeLanguage('en'));
beforeEach(() => {
  dispatch(eventMinimumPurchasePromotionPage.resetMinimumPurchasePromotion());
  dispatch(actionsEnablePromotionManagePage.resetEnablePromotionManagePage());
});

/**
 * The cast allows a business with just the field needed here. Its 5000 is the upper limit that the
 * row with 5001 exceeds.
 */
const shop = {dpqInformation: {maxGoodsValue: 5000}} as Business;
/**
 * A function, because the store replaces its state on changes. A constant would keep showing the
 * form from before the last `fill`.
 */
const form = () => getState().ui.minimumPurchasePromotionPage;
/**
 * Changes only the given fields, so a test can fill the form in several steps.
 */
const fill = (fields: Partial<MinimumPurchasePromotionPage>) =>
  dispatch(eventMinimumPurchasePromotionPage.setMinimumPurchasePromotion(fields));

const amounts = (minimum: string | undefined, discount: string) => ({
  minimumAmount: {value: minimum},
  discount: {value: discount},
});
/**
 * Leaving out `cap` switches the maximum discount off. An empty text switches it on without an
 * amount, which is a case of its own below.
 */
const percent = (minimum: string, discount: string, cap?: string) => ({
  ...amounts(minimum, discount),
  discountType: 'RATIO_DISCOUNT' as const,
  isMaximumDiscount: cap !== undefined,
  maximumDiscount: {value: cap ?? ''},
});
/**
 * Months count from 0, so 4 is May.
 */
const day = (date: number, hour = 0) => new Date(2026, 4, date, hour);
/**
 * The start lies 864,000,000 ms, or ten days, before the end, and the amounts are valid. So only
 * the end date can cause a message.
 */
const until = (end: number) => ({
  ...amounts('100', '10'),
  noExpired: {value: false},
  startDate: {value: end - 864_000_000},
  endDate: {value: end},
});

// Each row gives the fields to fill in and part of each expected message. No messages means that
// the form is valid. The minimum of "0" counts as entered, since a text with a zero in it is
// truthy.
test.each<[string, Partial<MinimumPurchasePromotionPage>, string[]]>([
  ['an empty form', {}, ['*Please fill in this field', '*Please fill in this field']],
  ['too small a bill', amounts('99', '10'), ['at least ฿100']],
  ['too large a bill', amounts('5001', '10'), ['up to ฿5,000']],
  ['the highest discount in baht', amounts('150', '90'), []],
  ['a discount above the highest one', amounts('199', '120'), ['exceed ฿119.4']],
  ['a discount of ฿0', amounts('150', '0'), ['at least ฿1']],
  ['the highest percentage, without a minimum bill', percent('0', '60'), []],
  ['a percentage above the highest one', percent('100', '61'), ['between 1% and 60%']],
  ['a percentage of 0', percent('100', '0'), ['between 1% and 60%']],
  ['a cap without an amount', percent('200', '10', ''), ['*Please fill in this field']],
  ['a cap below the smallest discount', percent('200', '10', '19'), ['at least ฿20']],
  ['a cap as high as the smallest discount', percent('200', '10', '20'), []],
  ['a missing end date', {...amounts('100', '10'), noExpired: {value: false}}, ['*Please fill in this field']],
  ['an end date in the past', until(dateLib().startOf('day').valueOf() - 1), ['This promotion is expired']],
  ['an end date today', until(dateLib().startOf('day').valueOf()), []],
])('validateForm checks %s', (_, fields, messages) => {
  fill(fields);
  expect(dispatch(validateForm(shop))).toBe(messages.length === 0);
  const {minimumAmount, discount, maximumDiscount, startDate, endDate} = form();
  // Fields without a message add nothing to the list. The messages in the table have to follow the
  // order of the fields here.
  const shown = [minimumAmount, discount, maximumDiscount, startDate, endDate].flatMap(
    ({errorMessage}) => errorMessage ?? [],
  );
  expect(shown).toEqual(messages.map(message => expect.stringContaining(message)));
});

// The boolean is `hasEnd`. The last row has the same missing total as the first, but without an
// end the total is hidden and must not block the form.
test.each<[string, Partial<EnablePromotionManagePage>, boolean, string[]]>([
  [
    'limits without a valid number',
    {limitPromotion: true, limitPerDay: true, amountPerDay: '0'},
    true,
    ['errPromotion', 'errNumDay'],
  ],
  [
    'a total below the number of uses',
    {limitPromotion: true, amountPromotion: '20', usedQuota: 30},
    true,
    ['errNumPromotion'],
  ],
  ['a total equal to the number of uses', {limitPromotion: true, amountPromotion: '30', usedQuota: 30}, true, []],
  ['a hidden total without a number', {limitPromotion: true}, false, []],
])('validateQuota checks %s', (_, fields, hasEnd, errors) => {
  fill({noExpired: {value: !hasEnd}});
  dispatch(actionsEnablePromotionManagePage.setEnablePromotionManagePage(fields));
  expect(dispatch(validateQuota())).toBe(errors.length === 0);
  const {error, limitPromotion} = getState().ui.enablePromotionManagePage;
  // Collects the names of the flags that are set, in the order in which `error` holds them, so the
  // table has to list them in that order too.
  expect(Object.entries(error).flatMap(([name, isSet]) => (isSet ? [name] : []))).toEqual(errors);
  // Each row starts with `limitPromotion` on. The check has to switch it off for a discount
  // without an end, and leave it on otherwise.
  expect(limitPromotion).toBe(hasEnd);
});

test.each([
  // The 1st of May 2026 is a Friday.
  [day(4), day(6), [1, 2, 3]],
  [day(1), day(5), [0, 1, 2, 5, 6]],
  [day(1), day(1, 20), [5]],
  [day(1), day(8), [0, 1, 2, 3, 4, 5, 6]],
])('the period from %s to %s has the weekdays %s', (start, end, days) => {
  // Weekdays count from Sunday as 0 and come back sorted. From Friday the 1st to Tuesday the 5th
  // gives 5, 6, 0, 1, 2, expected as 0, 1, 2, 5, 6. Eight days still give each weekday once.
  expect(checkAvailableDaysOfWeek(start, end)).toEqual(days);
});

it('locks the weekdays of a short period, and drops a hidden end date before the start', () => {
  fill({noExpired: {value: false}});
  fill(onStartDate(form(), day(4, 9)));
  fill(onEndDate(form(), day(6, 9)));
  // The end was picked as 9:00 on the 6th, but is stored as the last millisecond of that day, so
  // the discount runs through its whole last day. The 4th to the 6th are Monday to Wednesday.
  expect(form()).toMatchObject({availableDayOfWeek: [1, 2, 3], endDate: {value: day(7).getTime() - 1}});
  // The start now lies after the end on the 6th. Switching the end off has to remove the end date
  // together with the error at the start, and make all seven weekdays available again.
  fill(onStartDate(form(), day(9)));
  expect(dispatch(validateForm(shop))).toBe(false);
  fill(onNoEndSwitch(form(), true));
  expect(form()).toMatchObject({endDate: {value: undefined}, startDate: {value: day(9).getTime()}});
  expect(form().startDate.errorMessage).toBeUndefined();
  expect(form().availableDayOfWeek).toHaveLength(7);
});

it('keeps the chosen weekdays when the dates change', () => {
  fill({noExpired: {value: false}, startDate: {value: day(4).getTime()}, daysOfWeek: [1, 2, 3, 4]});
  // Builds a new request on each call, so each step below sees the dates just filled in.
  const sent = () => orderDiscountRequest(form(), getState().ui.enablePromotionManagePage).date.daysOfWeek;
  // Monday the 4th to Tuesday the 5th is shorter than a week, so no weekdays are sent. The choice
  // must survive this, because the longer period in the next step sends all four days again.
  fill(onEndDate(form(), day(5)));
  expect(sent()).toEqual([]);
  fill(onEndDate(form(), day(30)));
  expect(sent()).toEqual(['MON', 'TUE', 'WED', 'THU']);
  fill(onStartDate(form(), day(6)));
  fill(onNoEndSwitch(form(), true));
  expect(sent()).toEqual(['MON', 'TUE', 'WED', 'THU']);
});

// `startMessage` compares the dates without regard to `noExpired`, so the end date of such a
// record must not reach it.
it('accepts a discount without an end, even if its end date lies before its start', () => {
  const date = {startDate: day(9).getTime(), endDate: day(1).getTime(), daysOfWeek: [], timePeriods: []};
  const info = {minimumAmount: 100, discount: 10};
  fill(toForms({info, date, isNoExpired: true} as unknown as MinimumPurchasePromotion).form);
  expect(dispatch(validateForm(shop))).toBe(true);
});

it('sends the terms of both pages, with a title in Thai and English', () => {
  const start = day(1).getTime();
  fill({...percent('300', '10', '50'), startDate: {value: start}, daysOfWeek: [0, 3]});
  fill({timePeriods: {begin: '10:00:00', end: '14:00:00'}});
  const quotas = {...getState().ui.enablePromotionManagePage, limitPerUser: true, amountPerUser: '2'};
  // The texts of the form go out as numbers. A percentage fills `percentageAmount` and leaves
  // `discount` at 0, and the two quotas that aren't set here are sent as 0. `toMatchObject`
  // ignores further fields of the request.
  expect(orderDiscountRequest(form(), quotas)).toMatchObject({
    title: {en: 'Min. spend ฿300, Get 10%, Capped at ฿50', th: 'ซื้อครบ ฿300 ลด 10% สูงสุด ฿50'},
    info: {discount: 0, minimumAmount: 300, percentageAmount: 10, maxDiscount: 50},
    quota: {maxQuota: 0, maxUserQuota: 2, maxDailyQuota: 0},
    date: {startDate: start, daysOfWeek: ['SUN', 'WED'], timePeriods: [{begin: '10:00:00', end: '14:00:00'}]},
  });
  // The cap of ฿50 is still in the form, but the title of a discount in baht must not mention it.
  fill({...amounts('200', '40'), discountType: 'FIXED_DISCOUNT'});
  expect(getPromotionTitle(form())).toBe('Min. spend ฿200, Get ฿40 off');
  // The numbers come back sorted, not in the order of the names.
  expect(getDayOfWeekInNumber(['FRI', 'MON'])).toEqual([1, 5]);
});
