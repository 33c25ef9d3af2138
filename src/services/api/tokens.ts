import * as v from '@badrap/valita';

import {numeric, read} from '@/base/shape';

const token = v.string().assert(text => text !== '');

/** The response to a login and to a token refresh. */
export const tokenAnswer = v.object({
  accessToken: token,
  refreshToken: token,
  /** Seconds until the access token expires. */
  expiresIn: numeric().nullable().optional(),
  userId: numeric().nullable().optional(),
});

export type TokenAnswer = v.Infer<typeof tokenAnswer>;

/** Checks the response to a login or a refresh. Throws for anything else, such as the sign-in page of a public Wi-Fi. */
export const readTokenAnswer = (response: unknown): TokenAnswer => read(tokenAnswer, response);

/**
 * Seconds before its end at which the access token is refreshed. Normally a timer does this, so that no request has to wait.
 * If the timer couldn't, the next request does.
 */
export const REFRESH_AT = {timer: 60, call: 30};

/** Seconds that an access token is valid if the server doesn't say it. */
export const DEFAULT_LIFE = 1200;
/** Seconds between two refreshes by the timer, at least. */
const SHORTEST_PERIOD = 60;

/** Returns the seconds until the timer refreshes these tokens. */
export function refreshPeriod({expiresIn}: TokenAnswer): number {
  return typeof expiresIn === 'number' ? Math.max(expiresIn - REFRESH_AT.timer, SHORTEST_PERIOD) : DEFAULT_LIFE;
}

let lastReading = {time: 0, date: 0, uptime: 0};

/**
 * Returns the time in seconds, by a clock that never goes back. By the date alone, a token would hardly expire after somebody has
 * set the date back. By the uptime alone, it wouldn't expire while the phone sleeps.
 */
function now() {
  const date = Date.now();
  const uptime = performance.now();
  const elapsed = Math.max(date - lastReading.date, uptime - lastReading.uptime);
  lastReading = {time: lastReading.time + elapsed, date, uptime};
  return lastReading.time / 1000;
}

/** Returns the whole seconds until the access token expires. `expiresAt`: see `expiryOf`. */
export const secondsLeft = (expiresAt: number) => Math.trunc(expiresAt - now());

/** Returns when the access token of a fresh response expires, by the clock of this file. */
export const expiryOf = ({expiresIn}: TokenAnswer) => Math.floor(now() + (expiresIn ?? DEFAULT_LIFE));
