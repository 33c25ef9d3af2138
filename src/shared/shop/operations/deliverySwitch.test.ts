import {store} from '@/app/store';
import {DAYS, PERMANENT_TIME} from '@/base/constants/dates';
import {registerErrorPopup} from '@/base/showFailure';
import apiToken, {eventApiToken} from '@/services/api/state/apiToken';
import {handleError} from '@/services/graphql/handleError';
import {HttpFailure, NoAnswer} from '@/services/graphql/transportFailures';
import type {Business} from '@/store/business';
import {featureThunks} from '@/store/featureThunks';
import chain, {eventChain} from '@/store/state/chain';
import customAlert, {eventCustomAlert} from '@/store/state/customAlert';
import {type BusinessUpdate, changeBusiness, unforced} from '../../../../backend/answers/business/changes';
import {nextOpening, statusNow} from '../../../../backend/answers/business/deliveryStatus';
import type * as world from '../../../../backend/world/businesses';
import {describeClosing} from '../closing';
import {actionsDeliverySwitch} from './deliverySwitch';

// Plays thousands of cases, and checks the `invariants` in each: all choices of staff, in all `conditions`.

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const YEAR = 365 * DAY;
const NOON = new Date('2026-05-06T12:00').getTime();

/** How long the shop is closed after each choice. "Staff answer": to the question whether it opens today. */
const choices = {
  'an order closes the shop for an hour': HOUR,
  'an order closes the shop for today': undefined,
  'staff close the shop for three days': 3 * DAY,
  'staff answer that it stays closed for an hour': HOUR,
  'staff open the shop': 0,
  'staff answer that it opens as normal': 0,
};
type Choice = keyof typeof choices;
const conditions = {
  /** The shop's status before the press. */
  before: ['open', 'closed by its hours', 'closed for 30 minutes', 'closed for 57 minutes', 'always closed'],
  kind: ['has hours', 'has no hours', 'has a device whose clock is 11 minutes ahead'],
  /** What the server does if the shop is forced open or closed already. */
  server: ['accepts the change', 'keeps the old status', 'refuses the change'],
  /** What a colleague does before the press, unseen by staff. */
  colleague: ['does nothing', 'closes it until tomorrow', 'opens it for two hours'],
  /** Which request fails, by its name or number, and how. */
  trouble: [
    'getBusiness never answered',
    'businessUpdate never answered',
    'businessUpdate always refused',
    'removeDeliveryStatus never answered',
    ...[1, 2, 3, 4].flatMap(count => [`${count} refused`, `${count} takes 24.5 s`, `${count} answer lost`]),
  ],
} as const;
type Case = {[Key in keyof typeof conditions]: (typeof conditions)[Key][number]};

const cases = Object.entries(conditions).reduce<object[]>(
  (cases, [key, values]) => cases.flatMap(one => values.map(value => ({...one, [key]: value}))),
  [{}],
) as Case[];

/** Leaves out impossible and needless cases. */
function isPlayed(choice: Choice, {before, kind, colleague}: Case) {
  if (before === 'open') return true;
  if (before === 'closed by its hours') return kind !== 'has no hours';
  if (before === 'closed for 30 minutes') return !choice.startsWith('staff close');
  return choice.startsWith('an order') && colleague === 'does nothing';
}

const mockSdk: Record<string, unknown> = {};
jest.mock('@/services/graphql/sdk', () => ({getGraphqlSdk: () => mockSdk}));

const {dispatch, getState} = store;
/** Texts that staff have read. 'refused': an error popup. */
const shownTexts: string[] = [];

beforeAll(() => {
  jest.useFakeTimers({doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask']});
  registerErrorPopup(() => shownTexts.push('refused'));
  featureThunks.updateAdsStatus = () => async () => {};
  dispatch(eventApiToken.setToken({accessToken: 'access', refreshToken: 'refresh', userId: 1, expiresAt: 0}));
  // The other reducers take most of the time, and aren't needed.
  store.replaceReducer((state = getState(), action) => ({
    ...state,
    apiToken: apiToken(state.apiToken, action),
    chain: chain(state.chain, action),
    customAlert: customAlert(state.customAlert, action),
  }));
});

const passes = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds));
const noResponse = () => handleError(new NoAnswer('Network request failed'));
const refusal = () => handleError(new HttpFailure('No', 409, {traceId: '-'}, 'No'));

let lastId = 0;

class Shop {
  readonly id = ++lastId;
  /** Requests that change the shop, and their time since noon. */
  readonly sent: {name: string; at: number}[] = [];
  /** The app loaded the shop before it sent a change. */
  isRead = false;
  /** The shop took orders after some request. */
  hasOpened = false;
  hasEnded = false;
  private readonly record: world.Business;
  private readonly clockAhead: number;
  private requests = 0;

  constructor(private readonly given: Case) {
    const hours = (from: string) => DAYS.map(day => ({day, from, to: '20:00'}));
    const hasHours = given.kind !== 'has no hours';
    this.clockAhead = given.kind.endsWith('ahead') ? 11 * MINUTE : 0;
    const isClosedByHours = given.before === 'closed by its hours';
    const deliveryHours = hasHours ? hours(isClosedByHours ? '18:00' : '10:00') : [];
    this.record = {
      id: this.id,
      businessInformation: {deliveryHours, workingHours: []},
      businessSetting: {autoOpenCloseDelivery: hasHours || isClosedByHours, showPopupManualOpen: true},
      deliveryStatus: unforced,
    } as unknown as world.Business;
    const minutes = /\d+/.exec(given.before);
    if (minutes) this.change(false, MINUTE * Number(minutes));
    if (given.before === 'always closed') this.change(false, PERMANENT_TIME - this.now());
  }

  private now = () => Date.now() - this.clockAhead;

  change(allowedToPlaceOrder: boolean, duration?: number | null) {
    changeBusiness(this.record, {id: this.id, deliveryStatus: {allowedToPlaceOrder, duration}}, this.now());
  }

  get status() {
    return statusNow(this.record, this.now());
  }

  get business() {
    return {...this.record, deliveryStatus: this.status} as unknown as Business;
  }

  /** How long the shop takes no orders from noon on, up to a year. */
  get closedFor() {
    let time = this.now();
    for (;;) {
      const {allowedToPlaceOrder, forceStatusEndAt} = statusNow(this.record, time);
      if (allowedToPlaceOrder) return Math.min(time + this.clockAhead - NOON, YEAR);
      const end = forceStatusEndAt ?? nextOpening(this.record, time);
      if (!end) return YEAR;
      time = end;
    }
  }

  private async respond<Response>(name: string, work: () => Response): Promise<Response> {
    const {trouble} = this.given;
    const isTroubledNumber = trouble.startsWith(`${++this.requests} `);
    if (name !== 'getBusiness') this.sent.push({name, at: Date.now() - NOON});
    const [, seconds = 0.3] = (isTroubledNumber && /takes (.*) s/.exec(trouble)) || [];
    await passes(Number(seconds) * SECOND);
    const isTroubledName = trouble.startsWith(name);
    if (isTroubledName && trouble.endsWith('answered')) throw noResponse();
    if ((isTroubledName || isTroubledNumber) && trouble.endsWith('refused')) throw refusal();
    const response = work();
    this.hasOpened ||= this.status.allowedToPlaceOrder;
    if (isTroubledNumber && trouble.endsWith('lost')) throw noResponse();
    return response;
  }

  private get isForced() {
    return this.status.forceClose || this.status.forceOpen;
  }

  readonly sdk = {
    getBusiness: () =>
      this.respond('getBusiness', () => {
        this.isRead ||= this.sent.length === 0;
        return {my: {business: this.business}};
      }),
    businessUpdate: ({in: {deliveryStatus}}: {in: BusinessUpdate}) =>
      this.respond('businessUpdate', () => {
        const isTooLong = (deliveryStatus?.duration ?? 0) > YEAR;
        if (isTooLong || (this.isForced && this.given.server === 'refuses the change')) throw refusal();
        const keepsStatus = this.isForced && this.given.server === 'keeps the old status';
        if (deliveryStatus && !keepsStatus) this.change(deliveryStatus.allowedToPlaceOrder, deliveryStatus.duration);
        return {businessUpdate: {id: this.id, deliveryStatus: this.status}};
      }),
    removeDeliveryStatus: () =>
      this.respond('removeDeliveryStatus', () => {
        const isAsked = this.record.businessSetting.showPopupManualOpen;
        if (!isAsked && !this.isForced && this.given.server === 'refuses the change') throw refusal();
        this.hasEnded = true;
        this.record.deliveryStatus = unforced;
        this.record.businessSetting = {...this.record.businessSetting, showPopupManualOpen: false};
        return {removeDeliveryStatus: {restaurantId: this.id, ...this.status}};
      }),
  };
}

function press(choice: Choice, seen: Business) {
  const {close, answerOpening, changeByHand, endByHand} = actionsDeliverySwitch;
  const duration = choices[choice];
  if (choice.startsWith('an order')) return dispatch(close(seen.id, duration));
  if (choice.startsWith('staff answer')) return dispatch(answerOpening(seen.id, duration || undefined));
  if (duration) return dispatch(changeByHand(seen, {allowedToPlaceOrder: false, duration}));
  if (seen.deliveryStatus?.forceClose) return dispatch(endByHand(seen));
  return dispatch(changeByHand(seen, {allowedToPlaceOrder: true, duration: HOUR}));
}

/** Moves the fake clock to the next timer whenever nothing else happens. */
async function runUntil(end: number) {
  while (Date.now() < end) {
    await new Promise(setImmediate);
    if (jest.getTimerCount()) jest.advanceTimersToNextTimer();
    else jest.setSystemTime(end);
  }
}

const inWords = ({title, description} = {title: '', description: ''}) => `${title} ${description}`;

function start(given: Case) {
  jest.clearAllTimers();
  jest.setSystemTime(NOON);
  const shop = new Shop(given);
  Object.assign(mockSdk, shop.sdk);
  dispatch(eventChain.setChain({data: [shop.business]}));
  dispatch(eventCustomAlert.resetCustomAlert());
  shownTexts.length = 0;
  return shop;
}

async function play(choice: Choice, given: Case) {
  const shop = start(given);
  /** The same shop, without colleagues and failing requests. */
  const ideal = new Shop(given);
  const seen = shop.business;
  if (given.colleague === 'closes it until tomorrow') shop.change(false, 24 * HOUR);
  if (given.colleague === 'opens it for two hours') shop.change(true, 2 * HOUR);
  ideal.change(false, choices[choice]);
  const [before, wanted] = [shop.closedFor, ideal.closedFor];

  let result: {isDone: boolean; after: number} | undefined;
  void press(choice, seen).then(isDone => {
    result = {isDone, after: Date.now() - NOON};
  });
  await runUntil(NOON + 70 * SECOND);
  const {title, message} = getState().customAlert;
  if (title) shownTexts.push(`${title} ${message}`);
  return {
    given,
    shop,
    /** How long the shop was closed before the press. */
    before,
    /** How long the shop should be closed. */
    wanted,
    result,
    hasRead: shownTexts.length > 0,
    isOpening: choices[choice] === 0,
    isAnswer: choice.startsWith('staff answer'),
    isForOrder: choice.startsWith('an order'),
  };
}

type Played = Awaited<ReturnType<typeof play>>;

const invariants: Record<string, (played: Played) => boolean> = {
  'The press ends within 25 seconds': ({result}) => result !== undefined && result.after < 25 * SECOND,

  'After a failure staff read that it failed': ({result, hasRead}) => result?.isDone || hasRead,

  'If staff read only a refusal, the shop is closed, or open as before': ({shop, before}) =>
    shownTexts.join() !== 'refused' || before === 0 || !shop.status.allowedToPlaceOrder,

  'After a success the shop has the chosen status, and an order has not shortened a closing': played => {
    const {given, shop, before, wanted, result, hasRead, isOpening, isAnswer, isForOrder} = played;
    if (!result?.isDone) return true;
    if (isOpening && isAnswer) return shop.hasEnded && !shop.status.forceClose;
    const hasColleagueOpened = given.colleague === 'opens it for two hours' && shop.isRead;
    if (isOpening) return hasRead || (hasColleagueOpened ? shop.status.forceOpen : shop.status.allowedToPlaceOrder);
    const isKnown = given.colleague === 'does nothing' || shop.isRead;
    if (hasRead && !(isForOrder && isKnown)) return !shop.status.allowedToPlaceOrder;
    return shop.closedFor >= (isForOrder && isKnown ? Math.max(before, wanted) : wanted) - 10 * MINUTE;
  },

  'If the shop stays closed for longer than chosen, staff read the true end': played => {
    const {result, shop, wanted, hasRead, isOpening} = played;
    if (!result?.isDone) return true;
    if (hasRead) return shownTexts[0] === inWords(describeClosing(shop.business));
    return isOpening || !(shop.closedFor > wanted + 10 * MINUTE);
  },

  'A lost response, or a shop that can not be loaded, lets no press fail': ({given, result, isAnswer}) => {
    const {trouble, colleague} = given;
    // Answers to the question of the day are sent without loading the shop.
    const isLoading = trouble.startsWith('getBusiness') || (!isAnswer && trouble.startsWith('1 '));
    const isHarmless = trouble.endsWith('lost') || isLoading;
    return !isHarmless || colleague !== 'does nothing' || result?.isDone === true;
  },

  'A closed shop does not open in between without need': played => {
    const {given, shop, before, wanted, isOpening, isAnswer} = played;
    if (isOpening || isAnswer || before === 0 || given.trouble.endsWith('refused')) return true;
    // Other servers need the old status to end first. But a closing that lasts nearly as long may stay.
    const isKnown = shop.isRead && !given.trouble.includes('takes') && !given.kind.endsWith('ahead');
    const isNeedless = given.server === 'accepts the change' || (isKnown && before > wanted - 10 * MINUTE);
    return !isNeedless || !shop.hasOpened;
  },

  'If a status was ended in order to close the shop, the closing follows': ({given, shop, isOpening}) => {
    const isClosing = !isOpening && shop.hasEnded && !given.trouble.startsWith('businessUpdate');
    return !isClosing || shop.status.forceClose;
  },

  'After 25 seconds nothing but that closing is sent': ({shop: {sent, hasEnded}}) =>
    sent.every(({name, at}) => at < 25 * SECOND || (name === 'businessUpdate' && hasEnded)),
};

test.each(Object.keys(choices) as Choice[])('%s', async choice => {
  const broken: string[] = [];
  for (const given of cases.filter(one => isPlayed(choice, one))) {
    const played = await play(choice, given);
    for (const [invariant, holds] of Object.entries(invariants)) {
      if (!holds(played)) broken.push(`${invariant}: ${Object.values(given).join(', ')}`);
    }
  }
  expect(broken).toEqual([]);
});

const outOfHours = {...cases[0], before: 'closed by its hours'} as Case;

test.each<[Choice, string, number, Choice, boolean, number]>([
  ['staff close the shop for three days', '2 answer lost', 0.7, 'an order closes the shop for an hour', false, 72],
  ['staff open the shop', '1 takes 24.5 s', 3, 'an order closes the shop for today', false, 6],
  ['staff open the shop', '2 takes 24.5 s', 3, 'an order closes the shop for today', false, 6],
  ['an order closes the shop for an hour', '2 takes 20 s', 3, 'staff open the shop', true, 1],
  ['an order closes the shop for an hour', '2 takes 24.5 s', 13, 'staff answer that it opens as normal', false, 0],
  ['staff answer that it stays closed for an hour', '1 takes 24.5 s', 13, 'staff open the shop', true, 1],
])(
  '%s, but request %s; after %s s %s: the last press counts',
  async (first, trouble, seconds, second, forceOpen, hours) => {
    const shop = start({...outOfHours, trouble} as Case);
    const seen = shop.business;
    void press(first, seen);
    setTimeout(() => press(second, seen), seconds * SECOND);
    await runUntil(NOON + 70 * SECOND);
    const {status} = shop;
    expect([status.forceOpen, Math.round(((status.forceStatusEndAt ?? NOON) - NOON) / HOUR)]).toEqual([
      forceOpen,
      hours,
    ]);
  },
);

test('after a sign-out no forced status is ended', async () => {
  const shop = start({
    ...outOfHours,
    before: 'closed for 30 minutes',
    server: 'keeps the old status',
    trouble: '',
  } as never);
  void press('an order closes the shop for an hour', shop.business);
  setTimeout(() => dispatch(eventApiToken.removeToken()), 500);
  await runUntil(NOON + 70 * SECOND);
  expect(shop.sent.map(({name}) => name)).toEqual(['businessUpdate']);
});
