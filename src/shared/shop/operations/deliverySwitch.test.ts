import {store} from '@/app/store';
import {DAYS} from '@/base/constants/dates';
import {registerFailureWords} from '@/base/showFailure';
import {eventApiToken} from '@/services/api/state/apiToken';
import {handleError} from '@/services/graphql/errors';
import {HttpFailure} from '@/services/graphql/transportFailures';
import type {Business} from '@/store/business';
import {businessSteps} from '@/store/businessSteps';
import {eventChain} from '@/store/state/chain';
import {eventCustomAlert} from '@/store/state/customAlert';
import {type BusinessUpdate, changeBusiness, unforced} from '../../../../backend/answers/business/changes';
import {nextOpening, statusNow} from '../../../../backend/answers/business/deliveryStatus';
import type * as world from '../../../../backend/world/businesses';
import {actionsDeliverySwitch} from './deliverySwitch';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const NOON = new Date('2026-05-06T12:00:00').getTime();
const {dispatch, getState} = store;

/** What each request does: see `Server`. */
const mockSdk: Record<string, (variables: never) => Promise<unknown>> = {};
jest.mock('@/services/graphql/sdk', () => ({getGraphqlSdk: () => mockSdk}));

const space = {
  wanted: ['an order closes it for 1 h', 'opened by hand', 'the day: closed for 1 h'],
  before: ['open', 'closed by hours', 'closed for 30 min'],
  hours: [true, false],
  server: ['takes', 'holds', 'refuses'],
  colleague: ['nobody', 'closed until tomorrow'],
  ahead: [0, 11 * MINUTE],
  trouble: [
    'no reading',
    ...[1, 2, 3, 4, 5, 6, 7, 8].flatMap(count => [`${count} refused`, `${count} takes 20 s`]),
  ],
} as const;
type Case = {[Key in keyof typeof space]: (typeof space)[Key][number]};

const cases = Object.entries(space).reduce<object[]>(
  (all, [key, values]) => all.flatMap(one => values.map(value => ({...one, [key]: value}))),
  [{}],
) as Case[];

const refusal = (message: string) =>
  handleError(new HttpFailure(message, 409, {traceId: '-'}, message));

const later = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds));

let lastId = 0;

class Shop {
  readonly id = ++lastId;
  readonly begunAt = Date.now();
  readonly now = () => Date.now() - this.given.ahead;
  readonly record: world.Business;
  readonly sent: {what: string; at: number}[] = [];
  wasOpen = false;
  private count = 0;

  constructor(readonly given: Case) {
    const {before, hours} = given;
    const now = new Date(this.now());
    const slot = (from: number, to: number) => DAYS.map(day => ({day, from: `${from}:00`, to: `${to}:00`}));
    const open = slot(now.getHours() - 1, now.getHours() + 5);
    const closed = slot(now.getHours() + 3, now.getHours() + 5);
    this.record = {
      id: this.id,
      menuApproved: true,
      businessInformation: {
        deliveryHours: !hours ? [] : before === 'closed by hours' ? closed : open,
        workingHours: [],
        name: {primary: 'x'},
      },
      businessSetting: {autoOpenCloseDelivery: hours || before === 'closed by hours'},
      deliveryStatus: unforced,
    } as unknown as world.Business;
    if (before === 'closed for 30 min') this.change({allowedToPlaceOrder: false, duration: 30 * MINUTE});
  }

  change(deliveryStatus: BusinessUpdate['deliveryStatus']) {
    changeBusiness(this.record, {id: this.id, deliveryStatus}, this.now());
  }

  status = () => statusNow(this.record, this.now());
  seen = () => structuredClone({...this.record, deliveryStatus: this.status()}) as unknown as Business;

  private async answer<Answer>(what: string, act: () => Answer) {
    const {trouble} = this.given;
    const own = trouble.startsWith(`${++this.count} `) ? trouble.slice(2) : '';
    if (what !== 'reads') this.sent.push({what, at: Date.now() - this.begunAt});
    await later(own === 'takes 20 s' ? 20 * SECOND : 300);
    if (own === 'refused') throw refusal('400 No');
    if (what === 'reads' && trouble === 'no reading') throw handleError(new Error('away'));
    const answer = act();
    this.wasOpen ||= this.status().allowedToPlaceOrder;
    return structuredClone(answer);
  }

  sdk = {
    getBusiness: () => this.answer('reads', () => ({my: {business: this.seen()}})),
    businessUpdate: ({in: sent}: {in: BusinessUpdate}) =>
      this.answer(sent.deliveryStatus?.allowedToPlaceOrder ? 'opens' : 'closes', () => {
        const {forceClose, forceOpen} = this.status();
        const isHeld = this.given.server !== 'takes' && (forceClose || forceOpen);
        if (isHeld && this.given.server === 'refuses') throw refusal('409 Something is forced');
        if (!isHeld) this.change(sent.deliveryStatus);
        return {businessUpdate: {id: this.id, deliveryStatus: this.status()}};
      }),
    removeDeliveryStatus: () =>
      this.answer('ends', () => {
        const {forceClose, forceOpen} = this.status();
        if (this.given.server === 'refuses' && !forceClose && !forceOpen) throw refusal('409 Nothing is forced');
        this.record.deliveryStatus = unforced;
        return {removeDeliveryStatus: {restaurantId: this.id, ...this.status()}};
      }),
  };

  /** When it takes orders again. */
  opensAt() {
    let at = this.now();
    for (let turn = 0; turn < 9 && at !== Infinity; turn++) {
      const status = statusNow(this.record, at);
      if (status.allowedToPlaceOrder) return at;
      at = (status.forceClose ? status.forceStatusEndAt : nextOpening(this.record, at)) ?? Infinity;
    }
    return Infinity;
  }
}

/** Time goes on as soon as nothing else does. */
async function passTime(isOver: () => boolean) {
  for (;;) {
    await new Promise(setImmediate);
    if (isOver() || !jest.getTimerCount()) return;
    jest.advanceTimersToNextTimer();
  }
}

const press = (shop: Shop, seen: Business) => {
  const {wanted} = shop.given;
  if (wanted.startsWith('an order')) return dispatch(actionsDeliverySwitch.close(shop.id, HOUR));
  if (wanted.startsWith('the day')) return dispatch(actionsDeliverySwitch.answerDay(shop.id, HOUR));
  if (seen.deliveryStatus?.forceClose) return dispatch(actionsDeliverySwitch.endByHand(seen));
  return dispatch(actionsDeliverySwitch.changeByHand(seen, {allowedToPlaceOrder: true, duration: HOUR}));
};

async function play(given: Case) {
  jest.clearAllTimers();
  jest.setSystemTime(NOON);
  const shop = new Shop(given);
  Object.assign(mockSdk, shop.sdk);
  const seen = shop.seen();
  dispatch(eventChain.setChain({data: [seen]} as never));
  dispatch(eventCustomAlert.resetCustomAlert());
  const read: string[] = [];
  registerFailureWords(() => read.push('refused'));
  if (given.colleague !== 'nobody') shop.change({allowedToPlaceOrder: false, duration: 24 * HOUR});
  const wasClosed = !shop.status().allowedToPlaceOrder;
  const asItWas = shop.opensAt();
  const ideal = new Shop(given);
  ideal.change({allowedToPlaceOrder: false, duration: HOUR});
  const asWanted = ideal.opensAt();

  let isDone: boolean | undefined;
  let tookUntil = 0;
  void press(shop, seen).then(answer => {
    isDone = answer;
    tookUntil = Date.now() - shop.begunAt;
    const alert = getState().customAlert;
    if ('title' in alert) read.push(`${alert.title} ${alert.message}`);
  });
  await passTime(() => Date.now() - shop.begunAt > 70 * SECOND);
  const {allowedToPlaceOrder} = shop.status();

  const broken: string[] = [];
  const check = (sentence: string, isWrong: boolean) => void (isWrong && broken.push(sentence));
  const isUnknown = given.trouble === 'no reading' && given.colleague !== 'nobody';
  const isClosing = given.wanted !== 'opened by hand';
  const isDay = given.wanted.startsWith('the day');
  check('staff soon read how it ended', isDone === undefined || tookUntil > 30 * SECOND);
  check('staff read of a failure', !isDone && !read.length);
  if (isClosing) {
    const until = Math.max(asWanted, isDay || isUnknown ? 0 : asItWas);
    const opensAt = shop.opensAt();
    check('it opens too soon, and nobody reads so', opensAt < until - MINUTE && !read.length);
    check('they take it for closed', Boolean(isDone) && opensAt < asWanted - MINUTE);
    check('only reading fails, and it is open', given.trouble === 'no reading' && opensAt < asWanted - MINUTE);
    check('it opens for a moment for nothing', !isDay && given.server === 'takes' && wasClosed && shop.wasOpen);
    check('in vain', !isDone && given.trouble === 'no reading');
  } else {
    check('they take it for open', Boolean(isDone) && !read.length && !allowedToPlaceOrder && !(seen.deliveryStatus?.forceClose && given.before === 'closed by hours'));
    check('in vain', !isDone && given.trouble === 'no reading' && given.colleague === 'nobody');
  }
  const lateOnes = shop.sent.filter(({at}) => at > 24.5 * SECOND);
  check('sent late', lateOnes.some(({what}) => what !== 'closes') || (lateOnes.length > 0 && !shop.sent.some(({what}) => what === 'ends')));
  return {broken, at: [asItWas, asWanted, shop.opensAt()].map(x => (x - NOON) / 60000), read, isDone, sent: shop.sent, tookUntil};
}

beforeAll(() => {
  jest.useFakeTimers({doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask', 'hrtime', 'performance'], now: NOON});
  businessSteps.updateAdsStatus = () => async () => {};
  dispatch(eventApiToken.setToken({accessToken: 'a', refreshToken: 'r', userId: 1, expiresAt: 0}));
});

test('walk', async () => {
  const begin = process.hrtime.bigint();
  const counts: Record<string, number> = {};
  const examples: Record<string, unknown[]> = {};
  for (const given of cases) {
    const {broken, ...rest} = await play(given);
    for (const sentence of broken) {
      counts[sentence] = (counts[sentence] ?? 0) + 1;
      (examples[sentence] ??= []).push([given, rest]);
    }
  }
  const pick = Object.fromEntries(Object.entries(examples).map(([s, all]) => [s, [0, 0.3, 0.6, 0.9].map(x => JSON.stringify(all[Math.floor(all.length * x)]))]));
  console.log(cases.length, Number(process.hrtime.bigint() - begin) / 1e6, counts, pick);
});
