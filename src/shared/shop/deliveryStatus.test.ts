/*
 * Checks how a shop's status follows from its force flags, holiday and hours, and how staff
 * actions and closings for orders treat a shop that may have changed meanwhile. The first tests
 * hand a changed copy of the loaded shop straight to the status functions. The later ones dispatch
 * operations to the app's store and compare the store, the shop in `backend.world`, which plays
 * the server, and the list `backend.requests`. Every test starts over with a loaded shop, and
 * tests that look for requests empty that list first.
 */
import {store} from '@/app/store';
import {DAYS} from '@/base/constants/dates';
import {backgroundTimer} from '@/device/backgroundTimer';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {selectApiError} from '@/services/api/state/errorPopup';
import type {Business} from '@/store/business';
import {actionsChain} from '@/store/operations/chain';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {DeliveryStatusType, deliveryStatusOf, getTemporaryCloseDays, selectDeliveryStatus} from './deliveryStatus';
import {actionsDeliverySwitch} from './operations/deliverySwitch';
import {saveHoliday} from './operations/holiday';
import {describeStatus} from './statusText';

const {dispatch, getState} = store;
let business: Business;

runBackend();
beforeEach(async () => {
  await startOverAt(backend);
  const loaded = getState().restaurant.value;
  if (!loaded) throw new Error('The shop was not loaded');
  business = loaded;
});

const now = new Date('2026-05-06T12:00:00');
const day = (date: string) => new Date(date).getTime();
const yesterday = day('2026-05-05T00:00');
const today = day('2026-05-06T00:00');
/**
 * The last millisecond matters, as `isPartDayClose` compares the end with exactly this moment. For
 * a holiday of one day, an end at 23:59:59.000 would give FORCE_HOLIDAY instead of HOLIDAY.
 */
const endOfToday = day('2026-05-06T23:59:59.999');

// The last two objects replace delivery fields and holiday times. Where several apply, the order
// of the checks decides: the closed flag wins over the open one, and both win over a holiday. A
// start without an end counts at once, even a week ahead like 13 May, while a future holiday with
// an end has no effect until it begins.
it.each<[DeliveryStatusType, string, object, object]>([
  ['OPEN', 'a shop in its hours', {}, {}],
  ['CLOSE', 'a shop outside its hours', {allowedToPlaceOrder: false}, {}],
  ['FORCE_CLOSE', 'a shop that is forced open and closed', {forceClose: true, forceOpen: true}, {}],
  ['FORCE_OPEN', 'a shop that staff opened in a holiday', {forceOpen: true}, {start: yesterday, end: endOfToday}],
  ['HOLIDAY', 'a holiday that ends today', {}, {start: yesterday, end: endOfToday}],
  ['HOLIDAY', 'a holiday of one day', {}, {start: today, end: endOfToday}],
  ['FORCE_HOLIDAY', 'a closing until the afternoon', {}, {start: today, end: day('2026-05-06T15:00')}],
  ['OPEN', 'a future holiday', {}, {start: day('2026-05-07T00:00'), end: day('2026-05-07T23:59:59.999')}],
  ['HOLIDAY_FOREVER', 'a closing without an end', {}, {start: day('2026-05-13T00:00')}],
  ['OPEN', 'a cancelled holiday', {}, {start: -1, end: -1}],
  ['OPEN', 'a cancelled closing without an end', {}, {start: -1}],
])('the status is %s for %s', (expected, _title, deliveryStatus, {start, end}: {start?: number; end?: number}) => {
  const information = {...business.businessInformation, temporaryCloseStartDate: start, temporaryCloseEndDate: end};
  const status = {...business.deliveryStatus, ...deliveryStatus};
  expect(deliveryStatusOf({...business, businessInformation: information, deliveryStatus: status}, now)).toBe(expected);
});

// With hours from 08:00 to 08:00, a day's hours run into the next morning. The code looks at the
// minute before the end: 08:00:59.999 on 9 May becomes 07:59:59.999, which still belongs to 8 May.
it.each(['08:00:59.999', '07:59:59.999'])(
  'a holiday that ends at %s in the morning lasts until the day before',
  time => {
    const deliveryHours = DAYS.map(day => ({day, from: '08:00', to: '08:00'}));
    const holiday = {temporaryCloseStartDate: today, temporaryCloseEndDate: day(`2026-05-09T${time}`)};
    const businessInformation = {...business.businessInformation, ...holiday, deliveryHours};
    expect(getTemporaryCloseDays({...business, businessInformation}).end).toEqual(new Date('2026-05-08T00:00'));
  },
);

it('a shop has no status without an approved menu, or with delivery switched off', () => {
  expect(selectDeliveryStatus(getState(), {...business, menuApproved: false})).toBe(DeliveryStatusType.Empty);
  const businessSetting = business.businessSetting && {...business.businessSetting, features: 96};
  // The feature is looked up through the state, not in a shop passed as an argument, so the
  // changed setting has to be in the store first.
  dispatch(eventRestaurant.setRestaurant({...business, businessSetting}));
  expect(selectDeliveryStatus(getState())).toBe(DeliveryStatusType.Empty);
});

const hasSent = (name: string) => backend.requests.some(({operation}) => operation === name);

it('a shop closes for an hour, and its status says until when', async () => {
  backend.requests.length = 0;
  const before = Date.now();
  await dispatch(actionsDeliverySwitch.changeByHand(business, {allowedToPlaceOrder: false, duration: 3_600_000}));
  expect(hasSent('businessSettingUpdate')).toBe(false);
  const closed = getState().restaurant.value;
  expect(closed?.deliveryStatus).toMatchObject({forceClose: true, allowedToPlaceOrder: false});
  expect(closed?.deliveryStatus?.forceStatusEndAt).toBeGreaterThanOrEqual(before + 3_600_000);
  expect(closed && describeStatus(closed, 'FORCE_CLOSE').description).toMatch(/\d\d:\d\d$/);
});

const HOUR = 3_600_000;
/**
 * Reads the clock on each call. The tables below are built before their tests run, so an end is
 * slightly less than `hours` ahead when a test uses it.
 */
const closed = (hours: number) => ({
  deliveryStatus: {
    allowedToPlaceOrder: false,
    forceClose: true,
    forceOpen: false,
    forceStatusEndAt: Date.now() + hours * HOUR,
  },
});
const byHours = {deliveryStatus: {...closed(0).deliveryStatus, forceClose: false, forceStatusEndAt: null}};
const onHoliday = {temporaryCloseStartDate: Date.now() - HOUR, temporaryCloseEndDate: Date.now() + 48 * HOUR};

// `seen` is the shop as staff had it on the screen, `now` is what the server holds. An alert is
// due only if the shop is closed in a way they haven't seen, such as for 24 hours instead of one.
// Being closed by its hours doesn't count. Without an alert, the shop opens.
it.each<[string, object, object, DeliveryStatusType | undefined]>([
  ['closed by a colleague', {}, closed(24), 'FORCE_CLOSE'],
  ['closed for longer by a colleague', closed(1), closed(24), 'FORCE_CLOSE'],
  ['given a holiday by a colleague', {}, {businessInformation: onHoliday}, 'HOLIDAY'],
  ['closed as staff saw it', closed(1), closed(1), undefined],
  ['closed by its hours', {}, byHours, undefined],
  ['open again', closed(1), {}, undefined],
])(
  'before a shop opens, staff read about a closing that is new to them: a shop %s',
  async (_, seen, now, shownStatus) => {
    const [shop] = backend.world.businesses;
    Object.assign(shop?.businessInformation ?? {}, 'businessInformation' in now ? now.businessInformation : {});
    if (shop && 'deliveryStatus' in now) Object.assign(shop, now);
    const change = {allowedToPlaceOrder: true, duration: HOUR};
    await dispatch(actionsDeliverySwitch.changeByHand({...business, ...seen}, change));
    const newest = getState().restaurant.value ?? business;
    // Alert and opening exclude each other: with an alert, the server's shop must not have been
    // forced open.
    expect([getState().customAlert.title, shop?.deliveryStatus.forceOpen]).toEqual([
      shownStatus && describeStatus(newest, shownStatus).title,
      !shownStatus,
    ]);
  },
);

const untilSoon = closed(1);
it.each([
  ['that they saw', untilSoon, undefined],
  ['only after an alert if a colleague has changed it', closed(24), 'FORCE_CLOSE' as const],
])('staff end a closing %s', async (_, now, shownStatus) => {
  const [shop] = backend.world.businesses;
  Object.assign(shop ?? {}, now);
  await dispatch(actionsDeliverySwitch.endByHand({...business, ...untilSoon}));
  const newest = getState().restaurant.value ?? business;
  expect([getState().customAlert.title, shop?.deliveryStatus.forceClose]).toEqual([
    shownStatus && describeStatus(newest, shownStatus).title,
    Boolean(shownStatus),
  ]);
});

describe('a closing because of an order never shortens an earlier closing', () => {
  const open = {deliveryStatus: {...byHours.deliveryStatus, allowedToPlaceOrder: true}};
  const withoutEnd = {deliveryStatus: {...closed(0).deliveryStatus, forceStatusEndAt: null}};
  /** The shop's hours: two hours more today, and then from ten o'clock on the day after tomorrow. */
  const begun = dateLib().startOf('minute').subtract(1, 'hour');
  // Lies about 34 to 58 hours ahead, depending on the time of day, and so between the closings of
  // 1 and 72 hours that the cases compare it with.
  const opening = dateLib().startOf('day').add(2, 'day').hour(10);
  const untilOpening = (opening.valueOf() - Date.now()) / HOUR;

  const shop = () => {
    const [first] = backend.world.businesses;
    if (!first) throw new Error('There is no shop');
    return first;
  };

  /** `seen`: the shop as the app has loaded it. `now`: as it is on the server by now. */
  async function setUpShop(seen: object, now: object) {
    const deliveryHours = [
      {day: DAYS[begun.day()], from: begun.format('HH:mm'), to: begun.add(3, 'hour').format('HH:mm')},
      {day: DAYS[opening.day()], from: '10:00', to: '11:00'},
    ];
    Object.assign(shop().businessInformation, {deliveryHours});
    Object.assign(shop(), seen);
    // Has to come between the two changes: the app loads `seen`, and `now` then reaches only the
    // server.
    await dispatch(actionsChain.update());
    Object.assign(shop(), now);
  }
  // Without hours, the duration stays undefined, and the shop closes until its next hours.
  const close = (hours?: number) => dispatch(actionsDeliverySwitch.close(business.id, hours && hours * HOUR));
  // Rounds to a tenth of an hour, so that up to three minutes of test time don't matter: 23.96
  // gives 24. A missing end counts as 0 and gives a large negative number.
  const hoursLeft = () => Math.round((10 * ((shop().deliveryStatus.forceStatusEndAt ?? 0) - Date.now())) / HOUR) / 10;
  const alertTitle = () => getState().customAlert.title;

  // The later end wins: a closing of one hour gives way to the next hours, but 72 hours outlast
  // them. Staff get an alert only when the earlier closing is kept.
  it.each<[string, object, number | undefined, number, boolean]>([
    ['until the next hours, and then for days', withoutEnd, 72, 72, false],
    ['for an hour, and then until the next hours', closed(1), undefined, untilOpening, false],
    ['for longer than until the next hours', closed(72), undefined, 72, true],
  ])('a shop is closed %s', async (_case, now, hours, expectedHours, isAlertExpected) => {
    backend.world.holdsClosings = true;
    await setUpShop(now, now);
    expect(await close(hours)).toBe(true);
    expect(Math.abs(hoursLeft() - expectedHours)).toBeLessThan(0.2);
    expect(alertTitle() !== undefined).toBe(isAlertExpected);
  });

  it('a closing that lasts as long as the hours of today is kept, since the shop would be open in between', async () => {
    // Today's hours end two hours from now, rounded down to the minute. At 14:20:30, they end at
    // 16:20 and the closing at 16:20:30.
    await setUpShop(closed(2), closed(2));
    backend.world.holdsClosings = true;
    backend.requests.length = 0;
    expect(await close()).toBe(true);
    expect(hasSent('removeDeliveryStatus')).toBe(false);
  });

  it('a holiday stays as it is', async () => {
    await setUpShop({}, {});
    // Set after loading, so the app's copy has no holiday when it starts to close the shop.
    Object.assign(shop().businessInformation, onHoliday);
    expect(await close(1)).toBe(true);
    expect([alertTitle(), shop().deliveryStatus.forceClose]).toEqual([t('open_close.holiday.revampDate'), false]);
  });

  /** Shortens all pauses and timeouts. */
  const shortenTimers = () => {
    // Keeps the real function before the spy replaces it. Otherwise `soon` would call itself
    // without end.
    const {setTimeout} = backgroundTimer;
    const soon = (run: () => void, delay: number) => setTimeout(run, delay / 20);
    jest.spyOn(backgroundTimer, 'setTimeout').mockImplementation(soon);
  };
  afterEach(() => jest.restoreAllMocks());

  // If the shop was opened again, the server no longer has an end. The 24 hours then come from the
  // copy that the app loaded earlier.
  it.each([
    ['still closed', closed(24)],
    ['opened again', open],
  ])('the earlier end is kept if the shop can not be loaded and is %s', async (_case, now) => {
    shortenTimers();
    await setUpShop(closed(24), now);
    backend.fail({operation: 'getBusiness', message: '500 No', times: 9});
    expect(await close(1)).toBe(true);
    expect([hoursLeft(), alertTitle()]).toEqual([24, t('open_close.closetemporary')]);
  });

  it.each([
    ['until its next hours', closed(1), untilOpening],
    ['until the earlier end', closed(72), 72],
  ])(
    'if the server refuses the duration, the shop closes %s, and staff read why',
    async (_case, now, expectedHours) => {
      await setUpShop(now, now);
      backend.fail({operation: 'businessUpdate', message: '400 Too long', times: 2});
      // False tells that the wanted duration wasn't applied, although the shop is closed.
      expect(await close(9999)).toBe(false);
      expect(Math.abs(hoursLeft() - expectedHours)).toBeLessThan(0.2);
      expect(selectApiError(getState())?.messageError).toBe('400 Too long');
    },
  );
});

it('a new holiday replaces a past one without an alert', async () => {
  // These times are still positive, so `getTemporaryCloseTimes` returns them although the holiday
  // is over.
  const over = {temporaryCloseStartDate: Date.now() - 72 * HOUR, temporaryCloseEndDate: Date.now() - 24 * HOUR};
  const seen = {...business, businessInformation: {...business.businessInformation, ...over}};
  const [start, end] = [Date.now() + 24 * HOUR, Date.now() + 48 * HOUR];
  await dispatch(saveHoliday(seen, {start, end}, 'form'));
  expect(backend.world.businesses[0]?.businessInformation.temporaryCloseEndDate).toBe(end);
});

it('a shop closes only after it has been made to follow its hours', async () => {
  const [shop] = backend.world.businesses;
  if (shop) shop.businessSetting.autoOpenCloseDelivery = false;
  await dispatch(actionsChain.update());
  const manual = getState().restaurant.value ?? business;
  const close = () => dispatch(actionsDeliverySwitch.changeByHand(manual, {allowedToPlaceOrder: false}, true));

  backend.requests.length = 0;
  // Fails only once: the first try stops before the closing is sent, and the second completes both
  // steps.
  backend.fail({operation: 'businessSettingUpdate', message: '400 Not now'});
  await close();
  expect(hasSent('businessUpdate')).toBe(false);
  expect(shop?.deliveryStatus.forceClose).toBe(false);

  await close();
  expect(shop).toMatchObject({businessSetting: {autoOpenCloseDelivery: true}, deliveryStatus: {forceClose: true}});
});
