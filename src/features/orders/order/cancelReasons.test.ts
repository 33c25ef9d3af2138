/*
 * Checks the rules for cancelling an order and closing a shop: which reasons staff are offered,
 * what request a reason becomes, whether the shop can cancel by itself, and at which times it can
 * open again. Each table row changes a few fields of a plain order or moves the clock, then
 * compares the result. The tests share the language of `i18n` and the timers, so both are reset
 * after each case.
 */
import {getCloseTime, getReopeningTimes} from '@/features/orders/history/closingTime';
import {getIsOrderSelfCancelable} from '@/features/orders/history/orderSelfCancel';
import {i18n} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {isWithinCancelWindow} from './cancelLimits';
import {getOfferedReasons, getReasonLabel} from './cancelReasons';
import {buildCancelRequestAfterCall, buildCancelRequestWithoutCall} from './cancelRequest';

const options = {halfHalfEnabled: false, autoAcceptType: null};
const auto = {options: {...options, autoAcceptType: 'SERVER'}} as const;
const halfHalf = {options: {...options, halfHalfEnabled: true}};
const accepted = {orderStatus: 'IN_PROGRESS'};

/**
 * Starts from a new delivery without subsidy or automatic acceptance. `changes` replaces whole
 * fields, so a row that sets `options` has to spread the default ones, as `auto` and `halfHalf`
 * do.
 */
const makeOrder = (changes: object) =>
  ({orderStatus: 'CREATED', customerType: 'DELIVERY', options, ...changes}) as OrderDetail;

afterEach(() => {
  i18n.locale = 'en';
  jest.useRealTimers();
});

// The rows also fix which rule wins. A table gets just "Out of stock" although `auto` is set, and
// an accepted order with a shared payment gets the half-half reasons.
it.each<[string, {isPos?: boolean; [field: string]: unknown}, string]>([
  ['a new delivery', {}, 'Out of stock, Temporarily closed 1 hr., Shop closed'],
  ['a table', {customerType: 'DINE_IN', ...auto}, 'Out of stock'],
  ['an accepted delivery', accepted, 'Most items are out of stock, Temporary unavailable for orders'],
  ['an accepted pick-up', {...accepted, customerType: 'PICKUP'}, 'Out of stock, Temporarily closed 1 hr., Shop closed'],
  ['what the app accepts', auto, 'Out of stock, Temporarily closed 1 hr., Closing soon, Shop closed'],
  ['a shared payment', {...accepted, ...halfHalf}, 'Unable to upload QR code, Customer fail to make payment'],
  ['a point of sale', {customerType: 'DINE_IN', isPos: true}, 'Temporarily closed 1 hr., Shop closed'],
  ['its accepted orders', {...accepted, isPos: true}, 'Temporary unavailable for orders'],
  [
    'its accepted ones, by itself',
    {...accepted, ...auto, isPos: true},
    'Temporary unavailable for orders, Closing soon, Shop closed',
  ],
])('reasons for %s', (_, {isPos = false, ...changes}, expected) => {
  i18n.locale = 'en';
  const order = makeOrder(changes);
  const reasons = getOfferedReasons(order, {mxEnabled: isPos} as Business);
  expect(reasons.map(reason => getReasonLabel(order, reason)).join(', ')).toBe(expected);
});

// The prefix follows the app's language, but a standard reason after it stays Thai, as the "zh"
// row shows. Typed text passes unchanged, even if it's three spaces.
it.each([
  ['ALMOST_CLOSE', auto, 'en', 'ALMOST_CLOSE', 'ALMOST_CLOSE'],
  ['SHOP_CLOSED', {}, 'en', 'SHOP_CLOSED', 'SHOP_CLOSED'],
  ['   ', {}, 'en', 'OTHER', '   '],
  ['SHOP_CLOSED', {...accepted, ...auto}, 'en', 'SHOP_CLOSED', 'หลังรับ manual: ร้านปิด'],
  ['NOT_AVAILABLE', accepted, 'zh', 'NOT_AVAILABLE', '收到auto: ร้านกำลังยุ่ง/ยังไม่พร้อมส่ง'],
  ['No gas', accepted, 'th', 'OTHER', 'หลังรับ auto: No gas'],
  ['CANNOT_SCANNED', halfHalf, 'en', 'OTHER', 'คนละครึ่ง: Customer fail to make payment'],
  ['CANNOT_SCANNED', {...accepted, ...halfHalf}, 'zh', 'OTHER', 'คนละครึ่ง: 用户无法扫码付款'],
])('the request for the reason "%s" (%j, %s)', (reason, changes, language, rejectReason, rejectDescription) => {
  i18n.locale = language;
  const order = makeOrder(changes);
  // An order with a subsidy takes the call path even before it's accepted, so CANNOT_SCANNED
  // becomes OTHER with a label.
  const isCalled = order.orderStatus === 'IN_PROGRESS' || order.options?.halfHalfEnabled;
  expect(isCalled ? buildCancelRequestAfterCall(order, reason) : buildCancelRequestWithoutCall(reason)).toEqual({
    rejectReason,
    rejectDescription,
  });
});

// With a limit of 60 s, 60,999 ms is still in time and 61,000 ms is too late. One cancellation of
// one uses up the quota, and a missing setting means no.
it.each([
  [60_999, 60, 0, 1, true],
  [61_000, 60, 0, 1, false],
  [10_000, 60, 1, 1, false],
  [1000, undefined, 0, 1, false],
  [1000, 60, undefined, undefined, false],
])(
  'whether the shop can cancel %d ms after the acceptance, with a limit of %s s and %s of %s cancellations',
  (age, duration, count, quota, expected) => {
    // The clock must stand still: one millisecond between setting `acceptedTime` and the check
    // would turn 60,999 into 61,000.
    jest.useFakeTimers({now: 1_800_000_000_000});
    const business = {
      businessSetting: {cancelAfterAcceptDuration: duration, cancelAfterAcceptQuota: quota},
      businessState: {cancelAfterAcceptCount: count},
    } as Business;
    const order = makeOrder({...accepted, acceptedTime: Date.now() - age});
    expect(getIsOrderSelfCancelable(order, business)).toBe(expected);
    expect(isWithinCancelWindow(makeOrder({acceptedTime: null}), business)).toBe(false);
    // The limits don't bind these types, so the answer is yes even in the rows where a delivery
    // gets no.
    for (const customerType of ['PICKUP', 'DINE_IN']) {
      expect(getIsOrderSelfCancelable({...order, customerType}, business)).toBe(true);
    }
    const governmentCampaign = {campaignType: 'KLK'} as OrderDetail['governmentCampaign'];
    expect(getIsOrderSelfCancelable({...order, governmentCampaign}, business)).toBe(false);
    expect(getIsOrderSelfCancelable({...order, orderStatus: 'READY_TO_PICK_UP'}, business)).toBe(false);
  },
);

// The closing time itself is the last choice. At 10:00 the first one is 11:00, not 10:30. At
// 15:10, in the break, the times run to the evening's closing at 20:00.
it.each([
  ['10:15', '10:30 11:00 11:30 12:00 12:30 13:00 13:30 14:00'],
  ['10:00', '11:00 11:30 12:00 12:30 13:00 13:30 14:00'],
  ['10:45', '11:00 11:30 12:00 12:30 13:00 13:30 14:00'],
  ['13:45', '14:00'],
  ['15:10', '15:30 16:00 16:30 17:00 17:30 18:00 18:30 19:00 19:30 20:00'],
  ['19:50', '20:00'],
  ['20:00', undefined],
  ['00:10', '00:30 01:00'],
])('at %s the shop can open again at %s', (time, expected) => {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  // This is a Monday. The 20 seconds put the "20:00" row just after closing, so no time is left.
  const now = new Date(2026, 0, 5, hours, minutes, 20);
  const slot = (day: string, from: string, to: string) => ({day, from, to});
  // The slots are out of order on purpose, so the result can't depend on their position. Sunday's
  // slot ends after midnight, which gives 01:00 for the row at 00:10.
  const hoursOfWeek = [
    slot('TUESDAY', '09:00', '23:00'),
    slot('SUNDAY', '22:00', '01:00'),
    slot('MONDAY', '16:00', '20:00'),
    slot('MONDAY', '09:00', '14:00'),
  ];
  const shop = {businessInformation: {deliveryHours: [], workingHours: hoursOfWeek}} as unknown as Business;
  const closeTime = getCloseTime(shop, now);
  const times = closeTime && getReopeningTimes(closeTime, now);
  expect(times?.map(each => each.toTimeString().slice(0, 5)).join(' ')).toBe(expected);
});
