import {store} from '@/app/store';
import {DAYS, PERMANENT_TIME} from '@/base/constants/dates';
import {registerFailureWords} from '@/base/showFailure';
import apiToken, {eventApiToken} from '@/services/api/state/apiToken';
import {handleError} from '@/services/graphql/errors';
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

// Plays all ways in which a press meets what was in force, what a colleague has just done, the kinds of servers, and
// trouble with its requests. Whatever happens, the sentences below hold.

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const YEAR = 365 * DAY;
const NOON = new Date('2026-05-06T12:00').getTime();

/** What staff choose, and how long the shop is closed then. */
const choices = {
  'an order closes it for an hour': HOUR,
  'an order closes it for today': undefined,
  'closed by hand for three days': 3 * DAY,
  'closed for an hour of the day': HOUR,
  'opened by hand': 0,
  'open as normal': 0,
};
type Choice = keyof typeof choices;
const space = {
  before: ['open', 'closed by its hours', 'closed for 30 minutes', 'closed for 57 minutes', 'always closed'],
  kind: ['has hours', 'has none', 'has a device whose clock is 11 minutes ahead'],
  /** What it does with a change while another one is in force. */
  server: ['takes it', 'holds on to the old one', 'refuses it'],
  colleague: ['nobody', 'closes it until tomorrow', 'opens it for two hours'],
  /** With which request. */
  trouble: [
    'getBusiness never answered',
    'businessUpdate never answered',
    'businessUpdate always refused',
    'removeDeliveryStatus never answered',
    ...[1, 2, 3, 4].flatMap(count => [`${count} refused`, `${count} takes 24.5 s`, `${count} answer lost`]),
  ],
} as const;
type Case = {[Key in keyof typeof space]: (typeof space)[Key][number]};

const cases = Object.entries(space).reduce<object[]>(
  (cases, [key, values]) => cases.flatMap(one => values.map(value => ({...one, [key]: value}))),
  [{}],
) as Case[];

/** What is in force makes a difference to an order above all. Staff can close only what nobody has closed. */
function isPlayed(choice: Choice, {before, kind, colleague}: Case) {
  if (before === 'open') return true;
  if (before === 'closed by its hours') return kind !== 'has none';
  if (before === 'closed for 30 minutes') return !choice.startsWith('closed by hand');
  return choice.startsWith('an order') && colleague === 'nobody';
}

const mockSdk: Record<string, unknown> = {};
jest.mock('@/services/graphql/sdk', () => ({getGraphqlSdk: () => mockSdk}));

const {dispatch, getState} = store;
const read: string[] = [];

beforeAll(() => {
  jest.useFakeTimers({doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask']});
  registerFailureWords(() => read.push('refused'));
  featureThunks.updateAdsStatus = () => async () => {};
  dispatch(eventApiToken.setToken({accessToken: 'access', refreshToken: 'refresh', userId: 1, expiresAt: 0}));
  // The others have nothing to do here, and take most of the time.
  store.replaceReducer((state = getState(), action) => ({
    ...state,
    apiToken: apiToken(state.apiToken, action),
    chain: chain(state.chain, action),
    customAlert: customAlert(state.customAlert, action),
  }));
});

const passes = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds));
const noAnswer = () => handleError(new NoAnswer('Network request failed'));
const refusal = () => handleError(new HttpFailure('No', 409, {traceId: '-'}, 'No'));

let lastId = 0;

/** One shop, and the server that keeps it. */
class Shop {
  readonly id = ++lastId;
  readonly sent: {name: string; at: number}[] = [];
  isRead = false;
  hasOpened = false;
  hasEnded = false;
  private readonly record: world.Business;
  private readonly clockAhead: number;
  private requests = 0;

  constructor(private readonly given: Case) {
    const hours = (from: string) => DAYS.map(day => ({day, from, to: '20:00'}));
    const hasHours = given.kind !== 'has none';
    this.clockAhead = given.kind.endsWith('ahead') ? 11 * MINUTE : 0;
    const isOut = given.before === 'closed by its hours';
    const deliveryHours = hasHours ? hours(isOut ? '18:00' : '10:00') : [];
    this.record = {
      id: this.id,
      businessInformation: {deliveryHours, workingHours: []},
      businessSetting: {autoOpenCloseDelivery: hasHours || isOut, showPopupManualOpen: true},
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

  /** How long it takes no orders from noon on, up to a year. */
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

  private async answer<Answer>(name: string, work: () => Answer): Promise<Answer> {
    const {trouble} = this.given;
    const isMeant = trouble.startsWith(`${++this.requests} `);
    if (name !== 'getBusiness') this.sent.push({name, at: Date.now() - NOON});
    const [, seconds = 0.3] = (isMeant && /takes (.*) s/.exec(trouble)) || [];
    await passes(Number(seconds) * SECOND);
    const isOf = trouble.startsWith(name);
    if (isOf && trouble.endsWith('answered')) throw noAnswer();
    if ((isOf || isMeant) && trouble.endsWith('refused')) throw refusal();
    const answer = work();
    this.hasOpened ||= this.status.allowedToPlaceOrder;
    if (isMeant && trouble.endsWith('lost')) throw noAnswer();
    return answer;
  }

  private get isForced() {
    return this.status.forceClose || this.status.forceOpen;
  }

  readonly sdk = {
    getBusiness: () =>
      this.answer('getBusiness', () => {
        this.isRead ||= this.sent.length === 0;
        return {my: {business: this.business}};
      }),
    businessUpdate: ({in: {deliveryStatus}}: {in: BusinessUpdate}) =>
      this.answer('businessUpdate', () => {
        const isTooLong = (deliveryStatus?.duration ?? 0) > YEAR;
        if (isTooLong || (this.isForced && this.given.server === 'refuses it')) throw refusal();
        const isHeld = this.isForced && this.given.server === 'holds on to the old one';
        if (deliveryStatus && !isHeld) this.change(deliveryStatus.allowedToPlaceOrder, deliveryStatus.duration);
        return {businessUpdate: {id: this.id, deliveryStatus: this.status}};
      }),
    removeDeliveryStatus: () =>
      this.answer('removeDeliveryStatus', () => {
        const isAsked = this.record.businessSetting.showPopupManualOpen;
        if (!isAsked && !this.isForced && this.given.server === 'refuses it') throw refusal();
        this.hasEnded = true;
        this.record.deliveryStatus = unforced;
        this.record.businessSetting = {...this.record.businessSetting, showPopupManualOpen: false};
        return {removeDeliveryStatus: {restaurantId: this.id, ...this.status}};
      }),
  };
}

function press(choice: Choice, seen: Business) {
  const {close, answerDay, changeByHand, endByHand} = actionsDeliverySwitch;
  const duration = choices[choice];
  if (choice.startsWith('an order')) return dispatch(close(seen.id, duration));
  if (choice === 'open as normal') return dispatch(answerDay(seen.id));
  if (choice.endsWith('of the day')) return dispatch(answerDay(seen.id, duration));
  if (duration) return dispatch(changeByHand(seen, {allowedToPlaceOrder: false, duration}));
  if (seen.deliveryStatus?.forceClose) return dispatch(endByHand(seen));
  return dispatch(changeByHand(seen, {allowedToPlaceOrder: true, duration: HOUR}));
}

/** Lets time pass as soon as nothing else happens. */
async function runUntil(end: number) {
  while (Date.now() < end) {
    await new Promise(setImmediate);
    if (jest.getTimerCount()) jest.advanceTimersToNextTimer();
    else jest.setSystemTime(end);
  }
}

const inWords = ({title, description} = {title: '', description: ''}) => `${title} ${description}`;

/** A new shop at noon, which the app knows as it is. */
function start(given: Case) {
  jest.clearAllTimers();
  jest.setSystemTime(NOON);
  const shop = new Shop(given);
  Object.assign(mockSdk, shop.sdk);
  dispatch(eventChain.setChain({data: [shop.business]}));
  dispatch(eventCustomAlert.resetCustomAlert());
  read.length = 0;
  return shop;
}

async function play(choice: Choice, given: Case) {
  const [shop, ideal] = [start(given), new Shop(given)];
  const seen = shop.business;
  if (given.colleague === 'closes it until tomorrow') shop.change(false, 24 * HOUR);
  if (given.colleague === 'opens it for two hours') shop.change(true, 2 * HOUR);
  ideal.change(false, choices[choice]);
  const [before, wanted] = [shop.closedFor, ideal.closedFor];

  let answer: {isDone: boolean; after: number} | undefined;
  void press(choice, seen).then(isDone => {
    answer = {isDone, after: Date.now() - NOON};
  });
  await runUntil(NOON + 70 * SECOND);
  const {title, message} = getState().customAlert;
  if (title) read.push(`${title} ${message}`);
  return {
    given,
    shop,
    before,
    wanted,
    answer,
    isTold: read.length > 0,
    isOpening: choices[choice] === 0,
    isOfDay: choice === 'closed for an hour of the day' || choice === 'open as normal',
    isForOrder: choice.startsWith('an order'),
  };
}

type Played = Awaited<ReturnType<typeof play>>;

const sentences: Record<string, (played: Played) => boolean> = {
  'Staff soon know what came of it': ({answer}) => answer !== undefined && answer.after < 25 * SECOND,

  'What fails is told': ({answer, isTold}) => answer?.isDone || isTold,

  'Who reads only a refusal has a shop that is as it was, or closed': ({shop, before}) =>
    read.join() !== 'refused' || before === 0 || !shop.status.allowedToPlaceOrder,

  'Else the shop is as they want it, and no order opens it sooner': played => {
    const {given, shop, before, wanted, answer, isTold, isOpening, isOfDay, isForOrder} = played;
    if (!answer?.isDone) return true;
    if (isOpening && isOfDay) return shop.hasEnded && !shop.status.forceClose;
    // What a colleague has opened stays open, also out of its hours.
    const isOpened = given.colleague === 'opens it for two hours' && shop.isRead;
    if (isOpening) return isTold || (isOpened ? shop.status.forceOpen : shop.status.allowedToPlaceOrder);
    // Where the shop can't be read, nobody can know what a colleague has done.
    const isKnown = given.colleague === 'nobody' || shop.isRead;
    if (isTold && !(isForOrder && isKnown)) return !shop.status.allowedToPlaceOrder;
    return shop.closedFor >= (isForOrder && isKnown ? Math.max(before, wanted) : wanted) - 10 * MINUTE;
  },

  'They read until when it stays closed for longer, and that is true': ({answer, shop, wanted, isTold, isOpening}) => {
    if (!answer?.isDone) return true;
    if (isTold) return read[0] === inWords(describeClosing(shop.business));
    return isOpening || !(shop.closedFor > wanted + 10 * MINUTE);
  },

  'Nothing fails by a lost answer, or because the shop can not be read': ({given, answer, isOfDay}) => {
    const {trouble, colleague} = given;
    // The day's question is answered without reading the shop first.
    const isReading = trouble.startsWith('getBusiness') || (!isOfDay && trouble.startsWith('1 '));
    const isHarmless = trouble.endsWith('lost') || isReading;
    return !isHarmless || colleague !== 'nobody' || answer?.isDone === true;
  },

  'A closed shop takes no orders in between for nothing': played => {
    const {given, shop, before, wanted, isOpening, isOfDay} = played;
    if (isOpening || isOfDay || before === 0 || given.trouble.endsWith('refused')) return true;
    // Another server holds on to what it has, or refuses: but what lasts nearly as long will do.
    const isKnown = shop.isRead && !given.trouble.includes('takes') && !given.kind.endsWith('ahead');
    const isForNothing = given.server === 'takes it' || (isKnown && before > wanted - 10 * MINUTE);
    return !isForNothing || !shop.hasOpened;
  },

  'What was ended to close the shop is followed by that': ({given, shop, isOpening}) => {
    const isMeant = !isOpening && shop.hasEnded && !given.trouble.startsWith('businessUpdate');
    return !isMeant || shop.status.forceClose;
  },

  'Nothing else is sent once nobody waits': ({shop: {sent, hasEnded}}) =>
    sent.every(({name, at}) => at < 25 * SECOND || (name === 'businessUpdate' && hasEnded)),
};

test.each(Object.keys(choices) as Choice[])('%s', async choice => {
  const broken: string[] = [];
  for (const given of cases.filter(one => isPlayed(choice, one))) {
    const played = await play(choice, given);
    for (const [sentence, holds] of Object.entries(sentences)) {
      if (!holds(played)) broken.push(`${sentence}: ${Object.values(given).join(', ')}`);
    }
  }
  expect(broken).toEqual([]);
});

const outOfHours = {...cases[0], before: 'closed by its hours'} as Case;

test.each<[Choice, string, number, Choice, boolean, number]>([
  ['closed by hand for three days', '2 answer lost', 0.7, 'an order closes it for an hour', false, 72],
  ['opened by hand', '1 takes 24.5 s', 3, 'an order closes it for today', false, 6],
  ['opened by hand', '2 takes 24.5 s', 3, 'an order closes it for today', false, 6],
  ['an order closes it for an hour', '2 takes 20 s', 3, 'opened by hand', true, 1],
  ['an order closes it for an hour', '2 takes 24.5 s', 13, 'open as normal', false, 0],
  ['closed for an hour of the day', '1 takes 24.5 s', 13, 'opened by hand', true, 1],
])('%s, request %s; %s s later: %s', async (first, trouble, seconds, second, forceOpen, hours) => {
  const shop = start({...outOfHours, trouble} as Case);
  const seen = shop.business;
  void press(first, seen);
  setTimeout(() => press(second, seen), seconds * SECOND);
  await runUntil(NOON + 70 * SECOND);
  const {status} = shop;
  expect([status.forceOpen, Math.round(((status.forceStatusEndAt ?? NOON) - NOON) / HOUR)]).toEqual([forceOpen, hours]);
});

test('nothing is ended any more for who has signed out', async () => {
  const shop = start({
    ...outOfHours,
    before: 'closed for 30 minutes',
    server: 'holds on to the old one',
    trouble: '',
  } as never);
  void press('an order closes it for an hour', shop.business);
  setTimeout(() => dispatch(eventApiToken.removeToken()), 500);
  await runUntil(NOON + 70 * SECOND);
  expect(shop.sent.map(({name}) => name)).toEqual(['businessUpdate']);
});
