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
import {DeliveryStatusType, deliveryStatusOf, getTemporaryClosePeriod, selectDeliveryStatus} from './deliveryStatus';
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
const endOfToday = day('2026-05-06T23:59:59.999');

it.each<[DeliveryStatusType, string, object, object]>([
  ['OPEN', 'nothing special', {}, {}],
  ['CLOSE', 'out of its hours', {allowedToPlaceOrder: false}, {}],
  ['FORCE_CLOSE', 'both forced', {forceClose: true, forceOpen: true}, {}],
  ['FORCE_OPEN', 'opened by hand in a holiday', {forceOpen: true}, {start: yesterday, end: endOfToday}],
  ['HOLIDAY', 'a holiday that ends today', {}, {start: yesterday, end: endOfToday}],
  ['HOLIDAY', 'a holiday of today alone', {}, {start: today, end: endOfToday}],
  ['FORCE_HOLIDAY', 'a close until the afternoon', {}, {start: today, end: day('2026-05-06T15:00')}],
  ['OPEN', 'a holiday that is to come', {}, {start: day('2026-05-07T00:00'), end: day('2026-05-07T23:59:59.999')}],
  ['HOLIDAY_FOREVER', 'a close without an end', {}, {start: day('2026-05-13T00:00')}],
  ['OPEN', 'a cancelled holiday', {}, {start: -1, end: -1}],
  ['OPEN', 'a cancelled one without an end', {}, {start: -1}],
])('is %s for %s', (expected, _title, deliveryStatus, {start, end}: {start?: number; end?: number}) => {
  const information = {...business.businessInformation, temporaryCloseStartDate: start, temporaryCloseEndDate: end};
  const status = {...business.deliveryStatus, ...deliveryStatus};
  expect(deliveryStatusOf({...business, businessInformation: information, deliveryStatus: status}, now)).toBe(expected);
});

it.each(['08:00:59.999', '07:59:59.999'])('a holiday to %s in the morning is over with the day before', time => {
  const deliveryHours = DAYS.map(day => ({day, from: '08:00', to: '08:00'}));
  const holiday = {temporaryCloseStartDate: today, temporaryCloseEndDate: day(`2026-05-09T${time}`)};
  const businessInformation = {...business.businessInformation, ...holiday, deliveryHours};
  expect(getTemporaryClosePeriod({...business, businessInformation}).end).toEqual(new Date('2026-05-08T00:00'));
});

it('has no status without an approved menu or with delivery switched off', () => {
  expect(selectDeliveryStatus(getState(), {...business, menuApproved: false})).toBe(DeliveryStatusType.Empty);
  const businessSetting = business.businessSetting && {...business.businessSetting, features: 96};
  dispatch(eventRestaurant.setRestaurant({...business, businessSetting}));
  expect(selectDeliveryStatus(getState())).toBe(DeliveryStatusType.Empty);
});

const hasSent = (name: string) => backend.requests.some(({operation}) => operation === name);

it('closes for an hour, and says until when', async () => {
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

it.each<[string, object, object, DeliveryStatusType | undefined]>([
  ['closed until tomorrow by a colleague', {}, closed(24), 'FORCE_CLOSE'],
  ['closed for longer by a colleague', closed(1), closed(24), 'FORCE_CLOSE'],
  ['given a holiday by a colleague', {}, {businessInformation: onHoliday}, 'HOLIDAY'],
  ['closed as staff have seen', closed(1), closed(1), undefined],
  ['closed by its hours', {}, byHours, undefined],
  ['open again', closed(1), {}, undefined],
])('a shop that is %s: staff who want to open it read so first where it is news', async (_, seen, now, told) => {
  const [shop] = backend.world.businesses;
  Object.assign(shop?.businessInformation ?? {}, 'businessInformation' in now ? now.businessInformation : {});
  if (shop && 'deliveryStatus' in now) Object.assign(shop, now);
  const change = {allowedToPlaceOrder: true, duration: HOUR};
  await dispatch(actionsDeliverySwitch.changeByHand({...business, ...seen}, change));
  const newest = getState().restaurant.value ?? business;
  expect([getState().customAlert.title, shop?.deliveryStatus.forceOpen]).toEqual([
    told && describeStatus(newest, told).title,
    !told,
  ]);
});

const untilSoon = closed(1);
it.each([
  ['as staff have seen it', untilSoon, undefined],
  ['until tomorrow by now', closed(24), 'FORCE_CLOSE' as const],
])('ends a closing, unless it is another one than staff have seen: %s', async (_, now, told) => {
  const [shop] = backend.world.businesses;
  Object.assign(shop ?? {}, now);
  await dispatch(actionsDeliverySwitch.endByHand({...business, ...untilSoon}));
  const newest = getState().restaurant.value ?? business;
  expect([getState().customAlert.title, shop?.deliveryStatus.forceClose]).toEqual([
    told && describeStatus(newest, told).title,
    Boolean(told),
  ]);
});

describe('a closing that follows from an order lasts at least as long as the one in force', () => {
  const open = {deliveryStatus: {...byHours.deliveryStatus, allowedToPlaceOrder: true}};
  const withoutEnd = {deliveryStatus: {...closed(0).deliveryStatus, forceStatusEndAt: null}};
  /** The shop is open for two hours more, and then at ten, the day after tomorrow. */
  const begun = dateLib().startOf('minute').subtract(1, 'hour');
  const opening = dateLib().startOf('day').add(2, 'day').hour(10);
  const untilOpening = (opening.valueOf() - Date.now()) / HOUR;

  const shop = () => {
    const [first] = backend.world.businesses;
    if (!first) throw new Error('There is no shop');
    return first;
  };

  /** Staff see the shop as it was, and it is another way by now. */
  async function begin(seen: object, now: object) {
    const deliveryHours = [
      {day: DAYS[begun.day()], from: begun.format('HH:mm'), to: begun.add(3, 'hour').format('HH:mm')},
      {day: DAYS[opening.day()], from: '10:00', to: '11:00'},
    ];
    Object.assign(shop().businessInformation, {deliveryHours});
    Object.assign(shop(), seen);
    await dispatch(actionsChain.update());
    Object.assign(shop(), now);
  }
  const close = (hours?: number) => dispatch(actionsDeliverySwitch.close(business.id, hours && hours * HOUR));
  const hoursLeft = () => Math.round((10 * ((shop().deliveryStatus.forceStatusEndAt ?? 0) - Date.now())) / HOUR) / 10;
  const told = () => getState().customAlert.title;

  it.each<[string, object, number | undefined, number, boolean]>([
    ['without an end, and then for days', withoutEnd, 72, 72, false],
    ['for an hour, and then for today', closed(1), undefined, untilOpening, false],
    ['for longer than today', closed(72), undefined, 72, true],
  ])('closed %s', async (_case, now, hours, left, isTold) => {
    backend.world.holdsClosings = true;
    await begin(now, now);
    expect(await close(hours)).toBe(true);
    expect(Math.abs(hoursLeft() - left)).toBeLessThan(0.2);
    expect(told() !== undefined).toBe(isTold);
  });

  it('ends no closing that lasts as long as the hours of today: the shop would be open in between', async () => {
    await begin(closed(2), closed(2));
    backend.world.holdsClosings = true;
    backend.requests.length = 0;
    expect(await close()).toBe(true);
    expect(hasSent('removeDeliveryStatus')).toBe(false);
  });

  it('a holiday stays as it is', async () => {
    await begin({}, {});
    Object.assign(shop().businessInformation, onHoliday);
    expect(await close(1)).toBe(true);
    expect([told(), shop().deliveryStatus.forceClose]).toEqual([t('open_close.holiday.revampDate'), false]);
  });

  /** Nobody waits here for what pauses, or never comes. */
  const hurry = () => {
    const {setTimeout} = backgroundTimer;
    const soon = (run: () => void, delay: number) => setTimeout(run, delay / 20);
    jest.spyOn(backgroundTimer, 'setTimeout').mockImplementation(soon);
  };
  afterEach(() => jest.restoreAllMocks());

  it.each([
    ['still closed', closed(24)],
    ['maybe opened again', open],
  ])('also where the shop can not be read: %s', async (_case, now) => {
    hurry();
    await begin(closed(24), now);
    backend.fail({operation: 'getBusiness', message: '500 No', times: 9});
    expect(await close(1)).toBe(true);
    expect([hoursLeft(), told()]).toEqual([24, t('open_close.closetemporary')]);
  });

  it.each([
    ['until its next hours', closed(1), untilOpening],
    ['as it was', closed(72), 72],
  ])('a length that the server refuses: it stays closed %s, and staff read why', async (_case, now, left) => {
    await begin(now, now);
    backend.fail({operation: 'businessUpdate', message: '400 Too long', times: 2});
    expect(await close(9999)).toBe(false);
    expect(Math.abs(hoursLeft() - left)).toBeLessThan(0.2);
    expect(selectApiError(getState())?.messageError).toBe('400 Too long');
  });
});

it('counts a holiday that is over as none: nobody has ended it', async () => {
  const over = {temporaryCloseStartDate: Date.now() - 72 * HOUR, temporaryCloseEndDate: Date.now() - 24 * HOUR};
  const seen = {...business, businessInformation: {...business.businessInformation, ...over}};
  const [start, end] = [Date.now() + 24 * HOUR, Date.now() + 48 * HOUR];
  await dispatch(saveHoliday(seen, {start, end}, 'form'));
  expect(backend.world.businesses[0]?.businessInformation.temporaryCloseEndDate).toBe(end);
});

it('switches the automatic hours on first, and does nothing without them', async () => {
  const [shop] = backend.world.businesses;
  if (shop) shop.businessSetting.autoOpenCloseDelivery = false;
  await dispatch(actionsChain.update());
  const manual = getState().restaurant.value ?? business;
  const close = () => dispatch(actionsDeliverySwitch.changeByHand(manual, {allowedToPlaceOrder: false}, true));

  backend.requests.length = 0;
  backend.fail({operation: 'businessSettingUpdate', message: '400 Not now'});
  await close();
  expect(hasSent('businessUpdate')).toBe(false);
  expect(shop?.deliveryStatus.forceClose).toBe(false);

  await close();
  expect(shop).toMatchObject({businessSetting: {autoOpenCloseDelivery: true}, deliveryStatus: {forceClose: true}});
});
