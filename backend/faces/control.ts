/*
 * Answers the requests that steer a running backend: a table maps a method and path to a handler.
 * A POST handler reads its body through `read` with a shape from `bodies`, changes the shared
 * `backend` or `faults`, and replies with a message or with the result of an outside action. The
 * GET handlers change nothing here and leave their answer to the page module. Names that the
 * request gets wrong for a situation or an outside action end in a 404 that lists the valid ones.
 */
import * as v from '@badrap/valita';
import {number} from '../../src/base/shape';
import {Refusal} from '../answers/types';
import {checked} from '../server/body';
import type {Call, Handler} from '../server/call';
import type {Faults} from '../server/faults';
import type {Backend} from '../start';
import {outside} from '../world/outside';
import {situations} from '../world/world';
import {pageFile, whatThePageShows} from './controlPage';
import {knownNames} from './knownNames';

const text = v.string().assert(text => text !== '');
/**
 * Accepts 1, 2 and so on; 0, 1.5 and numbers above 2^53 - 1 fail.
 */
const count = number().assert(count => Number.isSafeInteger(count) && count > 0);
/**
 * Zero passes here, but a fault whose only effect is `delay: 0` is still refused, because the
 * check below counts 0 as no effect.
 */
const duration = number().assert(milliseconds => milliseconds >= 0);
/**
 * Both ends belong to the range: 400 and 599 pass, 399 and 600 don't.
 */
const failure = number().assert(status => Number.isInteger(status) && status >= 400 && status <= 599);

const bodies = {
  reset: v.object({situation: v.string().optional()}),
  outside: v.record(v.union(v.string(), number().map(String))),
  flag: v.object({name: text, value: v.union(v.boolean(), v.string(), v.record())}),
  remoteValue: v.object({key: text, value: v.unknown().optional()}),
  fault: v
    .object({
      path: v.string().optional(),
      operation: v.string().optional(),
      method: text.optional(),
      delay: duration.optional(),
      drop: v.boolean().optional(),
      lose: v.boolean().optional(),
      repeat: v.boolean().optional(),
      status: failure.optional(),
      message: v.string().optional(),
      times: count.optional(),
    })
    .assert(({path, operation}) => path !== undefined || operation !== undefined, 'Name a path or an operation')
    .assert(
      ({delay, drop, lose, repeat, status, operation, message}) =>
        Boolean(delay || drop || lose || repeat || status || (operation && message)),
      'Say what goes wrong: `delay`, `drop`, `lose`, `repeat`, `status`, or the `message` of an operation',
    ),
  events: v.object({kind: v.union(v.literal('twice'), v.literal('swapped')), times: count.optional()}),
  broker: v.object({downFor: duration.optional()}),
  sessions: v.object({end: v.boolean().optional()}),
};

/** Requests with which developers and tests control the backend. The page at "/" uses them, too. */
export function controlRoutes(backend: Backend, faults: Faults): Record<string, Handler> {
  // Keys have no slash before the path, so "GET " with nothing after the space is the page itself.
  // A part such as ":file" reaches the handler in `params`.
  return {
    'GET ': () => pageFile('index.html'),
    'GET control/page/:file': ({params}) => pageFile(params.file ?? ''),
    'GET control': () => whatThePageShows(backend, faults),

    'POST control/reset': call => {
      const {situation} = read(bodies.reset, call);
      // Checked before the reset, so that a misspelt name leaves the world as it was. A body
      // without `situation` passes.
      if (situation !== undefined && !situations.some(({name}) => name === situation)) {
        throw new Refusal(
          404,
          `No situation "${situation}". There are: ${situations.map(({name}) => name).join(', ')}`,
        );
      }
      backend.reset(situation);
      return {message: `The world is back at "${situation ?? situations[0]?.name}"`};
    },

    'POST control/outside/:name': call => {
      const name = call.params.name ?? '';
      // A plain lookup would also find what objects inherit, such as "toString", and take it for
      // an action.
      const action = Object.hasOwn(outside, name) ? outside[name] : undefined;
      if (!action) {
        throw new Refusal(404, `Nobody can "${name}". There are: ${Object.keys(outside).join(', ')}`);
      }
      // The shape turns numbers into strings, so `{businessId: 1001}` reaches the action as
      // "1001".
      return action.run(backend.world, read(bodies.outside, call));
    },

    'POST control/flags': call => {
      const {name, value} = read(bodies.flag, call);
      backend.flags.set(name, value);
      const effect = knownNames().knownFlags.includes(name)
        ? 'The app asks again within 15 minutes or at a restart'
        : 'But the app reads no flag of this name';
      // Only `false` counts as off. An empty string or an empty record is reported as on.
      return {message: `${name} is ${value === false ? 'off' : 'on'}. ${effect}`};
    },

    'POST control/remote-config': call => {
      const {key, value} = read(bodies.remoteValue, call);
      // The value is stored even if the app doesn't know the key; the reply merely says so.
      // Leaving out `value` passes `undefined`, which the reply calls the default, while `null`
      // counts as a set value.
      backend.remoteConfig.set(key, value);
      if (!knownNames().knownRemoteValues.includes(key)) {
        return {message: `The app reads no remote value "${key}"`};
      }
      return {message: value === undefined ? `${key} is the app's default again` : `${key} is set`};
    },

    'POST control/faults': call => {
      faults.add(read(bodies.fault, call));
      return {message: 'It goes wrong at the next request that fits'};
    },
    'DELETE control/faults': () => {
      faults.clear();
      // An event held back for a swap is sent now, since `behave` gets no `isNewWorld`.
      backend.events.behave();
      backend.world.isSlow = false;
      return {message: 'Everything works again'};
    },

    'POST control/events': call => {
      const {kind, times} = read(bodies.events, call);
      // Replaces a plan that is still open instead of adding to it. Without `times` the plan
      // covers one use.
      backend.events.misbehave(kind, times);
      return {message: kind === 'twice' ? 'The next event comes twice' : 'The next two events change places'};
    },

    'POST control/broker/restart': async call => {
      const {downFor = 0} = read(bodies.broker, call);
      // Not awaited yet: with a downtime of 5000 the reply "away for 5 seconds" goes out while the
      // restart is still running. Without a downtime the reply waits until it is done.
      const restarted = backend.broker.restart(downFor);
      if (downFor > 0) {
        return {message: `The MQTT broker is away for ${downFor / 1000} seconds`};
      }
      await restarted;
      return {message: 'The MQTT broker has restarted'};
    },

    'POST control/sessions/expire': call => {
      if (read(bodies.sessions, call).end) {
        backend.sessions.endAll();
        return {message: 'Everybody is signed out'};
      }
      backend.sessions.expireAccessTokens();
      return {message: 'Access tokens have expired; the app can refresh them'};
    },
  };
}

const read = <T>(shape: v.Type<T>, {body}: Call): T => checked(shape, body);
