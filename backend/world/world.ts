import {readdirSync} from 'node:fs';
import {basename, join} from 'node:path';
import {Refusal, type SituationName, type WorldContract, type WorldEvent} from '../answers/types';
import {type Business, makeBusinesses} from './businesses';
import {type Menu, makeMenu} from './menus';
import type {Order} from './orders';
import {makeNamespaces, makePeople, type Namespace, type Person} from './people';

/** All data of the backend. It only exists in memory, and begins with a situation: see `situations/`. */
export interface World extends WorldContract {
  /** Name of the situation at the start. */
  situation: string;
  users: Person[];
  namespaces: Namespace[];
  businesses: Business[];
  /** By business id. */
  menus: Map<number, Menu>;
  /** All orders, the oldest first. */
  orders: Order[];
  /** The server changes orders at once, but responds that the change will show later. */
  isSlow: boolean;
  /** After a closing or opening by hand, the server ignores further ones until `removeDeliveryStatus`. */
  holdsClosings: boolean;
  /** The world's time. Within `ago`, it is earlier than the real time. */
  now(): number;
  /** Runs `happens` as if it were some minutes ago. */
  ago<T>(minutes: number, happens: () => T): T;
  /** Sends an event to the app's devices. Does nothing while a situation is arranged. */
  tell(event: WorldEvent): void;
  nextId(): number;
  /** A new object after each reset: the key for the records of `shelf`. */
  beginning: object;
}

/**
 * Gives a feature its own shelf in the world, so that its records needn't be fields of `World`. `make` creates the
 * records at their first use, and a reset removes them.
 * `const cards = shelf(() => new Map<string, Card>())`, then `cards(world).get(…)`.
 */
export function shelf<T>(make: (world: World) => T): (world: World) => T {
  const kept = new WeakMap<object, {value: T}>();
  return world => {
    const found = kept.get(world.beginning) ?? {value: make(world)};
    kept.set(world.beginning, found);
    return found.value;
  };
}

/** A starting point of the world: a file in `situations/`. `arrange` gets a world that has users, shops and menus. */
export interface Situation {
  title: string;
  arrange?(world: World): void;
  /** Feature flags that are on in this situation. */
  flags?: string[];
  remoteValues?: Record<string, unknown>;
}

const FIRST_SITUATION = 'busy-lunch';
const folder = join(__dirname, 'situations');

const situationNames = readdirSync(folder)
  .map(file => basename(file, '.ts'))
  .sort((a, b) => Number(b === FIRST_SITUATION) - Number(a === FIRST_SITUATION) || a.localeCompare(b));

export function findSituation(name: string): Situation {
  const file: {default: Situation} = require(join(folder, name));
  return file.default;
}

export const situations: SituationName[] = situationNames.map(name => ({name, title: findSituation(name).title}));

const startingState = () => {
  const businesses = makeBusinesses();
  return {
    beginning: {},
    users: makePeople(),
    namespaces: makeNamespaces(),
    businesses,
    menus: new Map(businesses.map(({id, card}) => [id, makeMenu(id, card)])),
    orders: [],
    isSlow: false,
    holdsClosings: false,
  };
};

export function createWorld(situation?: string): World {
  const listeners = new Set<(event: WorldEvent) => void>();
  let lastId = 0;
  /** Milliseconds by which the world's time is behind the real time, within `ago`. */
  let lag = 0;
  let isArranging = false;

  const world: World = {
    ...startingState(),
    situation: FIRST_SITUATION,

    now: () => Date.now() - lag,

    ago(minutes, happens) {
      const before = lag;
      lag = minutes * 60_000;
      try {
        return happens();
      } finally {
        lag = before;
      }
    },

    nextId: () => ++lastId,

    listen(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },

    tell(event) {
      if (!isArranging) {
        for (const listener of listeners) {
          listener(event);
        }
      }
    },

    reset(name = FIRST_SITUATION) {
      if (!situationNames.includes(name)) {
        throw new Refusal(400, `No situation "${name}"; there are ${situationNames.join(', ')}`);
      }
      Object.assign(world, startingState(), {situation: name});
      // Above the ids of the first shops and people.
      lastId = 5000;
      isArranging = true;
      try {
        findSituation(name).arrange?.(world);
        world.orders.sort((a, b) => a.placedTime - b.placedTime);
      } finally {
        isArranging = false;
      }
    },
  };
  world.reset(situation);
  return world;
}
