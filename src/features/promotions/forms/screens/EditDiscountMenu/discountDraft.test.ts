/*
 * Checks the path from a server record through the draft to the faults and the request. The cases
 * share one valid record and change a single part of its draft, so a reported fault comes from
 * that part.
 */
import {dateLib} from '@/i18n/dates';
import {readPromotionFields} from '../../../list/records';
import {type DiscountDraft, draftToRequest, findFaults, type Limit, toDraft} from './discountDraft';

const tomorrow = dateLib().add(1, 'day');
/**
 * Covers the special zeros: a self-pickup price of 0 falls back to 100, and 0 per customer means
 * no limit.
 */
const record = {
  id: 1,
  discountType: 'AMOUNT',
  discountAmount: 20,
  delivery: {originalPrice: 100},
  selfPickup: {originalPrice: 0},
  startDate: dateLib().subtract(5, 'day').valueOf(),
  endDate: tomorrow.valueOf(),
  quota: 50,
  used: 7,
  limitedPerOrder: 2,
  limitedPerUser: 0,
};
const fields = readPromotionFields(record);
const draft = toDraft(fields);
/**
 * Switches one limit on with the given text and keeps the others from the shared draft.
 */
const limit = (name: string, amount: string): Partial<DiscountDraft> => ({
  limits: {...draft.limits, [name]: {limited: true, amount} satisfies Limit},
});

// The last column lists flags of the discount first, then limits as "name fault". With 7 uses, a
// quota of 7 passes and 6 is wrong. The end date of today is midnight, already past, but passes
// because whole days are compared.
test.each([
  ['an unchanged draft', {}, []],
  ['an empty discount', {discountAmount: ''}, ['errDiscount']],
  ['a discount above the price', {discountAmount: '101'}, ['errNumber']],
  ['an end date in the past', {endDate: dateLib().subtract(1, 'day').toDate()}, ['errExpiredDate']],
  ['an end date today', {endDate: dateLib().startOf('day').toDate()}, []],
  ['a quota equal to the number of uses', limit('quota', '7'), []],
  ['a quota below the number of uses', limit('quota', '6'), ['quota wrong']],
  ['an empty quota', limit('quota', ''), ['quota missing']],
  ['a limit of 0 for each customer', limit('limitPerUser', '0'), ['limitPerUser wrong']],
])('findFaults checks %s', (_, change, expected) => {
  const {discount, limits} = findFaults({...draft, ...change}, fields);
  // Drops flags that are present but false, so that only real faults are compared.
  const flags = Object.entries(discount).flatMap(([flag, isSet]) => (isSet ? flag : []));
  const faults = Object.entries(limits).flatMap(([name, fault]) => (fault ? `${name} ${fault}` : []));
  expect([...flags, ...faults]).toEqual(expected);
});

// The empty quota would be "missing" if the discount had an end. Here it must neither block the
// save nor reach the server as anything but 0.
test('without an end date, the hidden limits are neither checked nor sent', () => {
  const changed = {...draft, ...limit('quota', ''), noExpired: true};
  expect(findFaults(changed, fields).limits).toEqual({});
  const update = draftToRequest(changed);
  expect(update).toMatchObject({quota: 0, limitPerOrder: 0, limitPerUser: 0, noExpired: true});
  expect(update).not.toHaveProperty('endDate');
});

// The record's times lie in the middle of a day, so the request must widen them to the start of
// the first day and the end of the last.
test('a discount is sent with whole days and its limits', () => {
  expect(draftToRequest(draft)).toEqual({
    discountType: 'AMOUNT',
    discountAmount: 20,
    startDate: dateLib(record.startDate).startOf('day').valueOf(),
    endDate: tomorrow.endOf('day').valueOf(),
    noExpired: false,
    quota: 50,
    limitPerOrder: 2,
    limitPerUser: 0,
  });
});
