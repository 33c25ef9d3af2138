import * as v from '@badrap/valita';

import {numeric, read} from '@/base/shape';

const token = v.string().assert(text => text !== '');

/** What the gateway answers to a sign-in and to a refresh. */
export const tokenAnswer = v.object({
  accessToken: token,
  refreshToken: token,
  /** Life of the access token in seconds. */
  expiresIn: numeric().nullable().optional(),
  userId: numeric().nullable().optional(),
});

export type TokenAnswer = v.Infer<typeof tokenAnswer>;

/** Fails for anything else, such as the sign-in page of a public network: that must not replace the session. */
export const readTokenAnswer = (answer: unknown): TokenAnswer => read(tokenAnswer, answer);

/**
 * A token with so many seconds left, or fewer, is refreshed: by the timer early enough that no call has to wait for it,
 * and by a call when the timer couldn't.
 */
export const REFRESH_AT = {timer: 60, call: 30};

export const DEFAULT_LIFE = 1200;
const SHORTEST_PERIOD = 60;

/** Seconds until the timer refreshes. */
export function refreshPeriod({expiresIn}: TokenAnswer): number {
  return typeof expiresIn === 'number' ? Math.max(expiresIn - REFRESH_AT.timer, SHORTEST_PERIOD) : DEFAULT_LIFE;
}

let latest = {time: 0, date: 0, uptime: 0};

/**
 * The device's clock in seconds. It never goes back: a token got while the date was wrong would live for ever. By the date
 * or by the uptime, whichever has moved on further: one may be set back, the other stands still while a phone sleeps.
 */
function now() {
  const date = Date.now();
  const uptime = performance.now();
  latest = {time: latest.time + Math.max(date - latest.date, uptime - latest.uptime), date, uptime};
  return latest.time / 1000;
}

/** Whole seconds that the access token still lives. */
export const secondsLeft = (expiresAt: number) => Math.trunc(expiresAt - now());

export const expiryOf = ({expiresIn}: TokenAnswer) => Math.floor(now() + (expiresIn ?? DEFAULT_LIFE));
