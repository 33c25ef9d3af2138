import {timeRunsOut} from '../../backend/world/orders';
import {Chance} from './chance';
import {clock} from './clock';
import {People} from './people';
import {places} from './places';
import {Sentences} from './sentences/sentences';
import type {Broken} from './sentences/watch';
import {type Mode, Shop} from './shop';
import type {Step} from './steps';

export const MINUTE = 60_000;
/** Milliseconds until all devices have signed in. */
const START = 12_000;
/** At the end of random runs nothing new happens, so that the app can finish its work. In milliseconds. */
const CALM = 5 * MINUTE;

export type Setting = {
  seed: number;
  mode: Mode;
  place: string;
  minutes: number;
  /** Factor for the longest pause between random steps. 1, the default, is a busy hour. */
  pace?: number;
  /** Names from `unusual.ts`. Without them, chance decides. */
  unusual?: string[];
};

/** A run that has ended. `steps`: only the steps that were possible. */
export type Played = {setting: Setting; steps: Step[]; broken: Broken[]; people: People; shop: Shop};

/** The present run. */
let current: Shop | undefined;
process.on('unhandledRejection', reason => {
  const text = String((reason as Error)?.stack ?? reason).slice(0, 700);
  current?.say('?', 'EXCEPTION', `rejection: ${text}`);
});

/** Cancels orders that nobody has accepted within 315 seconds, as the platform does. */
function giveUpOldOrders({backend: {world}}: Shop) {
  for (const {id, status, customerType, placedTime} of world.orders) {
    if (status === 'CREATED' && customerType !== 'DINE_IN' && clock.now - placedTime > 315_000) timeRunsOut(world, id);
  }
}

/** Plays the steps of `script`, or random steps. Ends at the first broken invariant for which `until` is true. */
export async function play(
  setting: Setting,
  script?: Step[],
  until: (broken: Broken, people: People) => boolean = () => false,
): Promise<Played> {
  const place = places[setting.place];
  if (!place) throw new Error(`There is no place "${setting.place}", only ${Object.keys(places).join(', ')}`);
  const shop = new Shop(setting.seed, setting.mode, place);
  current = shop;
  await shop.open();
  const people = new People(shop);
  const sentences = new Sentences(people);
  const steps: Step[] = [];
  const end = shop.begunAt + setting.minutes * MINUTE;

  const waitUntil = (time: number) =>
    clock.runUntil(Math.min(end, time), () => {
      giveUpOldOrders(shop);
      sentences.check();
    });
  const perform = (step: Step) => {
    if (people.perform(step)) steps.push(step);
    sentences.checkSoon();
  };
  const isEnough = () => clock.now >= end || sentences.broken.some(broken => until(broken, people));

  await waitUntil(shop.begunAt + START);
  if (script) {
    for (const step of script) {
      await waitUntil(shop.begunAt + step.at);
      if (isEnough()) break;
      perform(step);
    }
    while (!isEnough()) await waitUntil(clock.now + 5000);
  } else {
    const chance = new Chance(people, setting);
    while (!isEnough()) {
      await waitUntil(clock.now + chance.wait());
      // The next step without its time. Undefined if nothing happens now.
      const made = clock.now < end - CALM ? chance.next() : undefined;
      if (made) perform({at: clock.now - shop.begunAt, ...made});
    }
  }
  shop.close();
  return {setting, steps, broken: sentences.broken, people, shop};
}
