import * as v from '@badrap/valita';

import {numeric, read} from '@/base/shape';

const token = v.string().assert(text => text !== '');

/** The response to a login and to a token refresh. */
export const tokenResponse = v.object({
  accessToken: token,
  refreshToken: token,
  /** Seconds until the access token expires. */
  expiresIn: numeric().nullable().optional(),
  userId: numeric().nullable().optional(),
});

export type TokenResponse = v.Infer<typeof tokenResponse>;

/**
 * Reads the response to a login or token refresh. Throws for anything else, such as the sign-in page of a public Wi-Fi.
 */
export const readTokenResponse = (response: unknown): TokenResponse => read(tokenResponse, response);

/**
 * A token that has only so many seconds left is refreshed. Normally a timer does this at 60 seconds. If the timer is
 * late, the next request does it at 30 seconds (`call`).
 */
export const MIN_SECONDS = {timer: 60, call: 30};

/** Seconds that a token is valid if the server doesn't say it. The timer then refreshes the token after this time. */
export const DEFAULT_SECONDS = 1200;
const MIN_PERIOD_SECONDS = 60;

/** Returns the seconds until the timer refreshes the tokens. */
export function refreshPeriod({expiresIn}: TokenResponse): number {
  return typeof expiresIn === 'number' ? Math.max(expiresIn - MIN_SECONDS.timer, MIN_PERIOD_SECONDS) : DEFAULT_SECONDS;
}

let lastReading = {clock: 0, date: 0, uptime: 0};

/**
 * Returns the seconds on a clock that never goes back. The clock advances with the date or with the uptime, whichever
 * has advanced more since the last call: somebody may set the date back, and the uptime stands still while the phone
 * sleeps.
 */
function now() {
  const date = Date.now();
  const uptime = performance.now();
  const elapsedByDate = date - lastReading.date;
  const elapsedByUptime = uptime - lastReading.uptime;
  lastReading = {clock: lastReading.clock + Math.max(elapsedByDate, elapsedByUptime), date, uptime};
  return lastReading.clock / 1000;
}

/** Returns the whole seconds until the token expires. */
export const secondsLeft = (expiresAt: number) => Math.trunc(expiresAt - now());

export const expiryOf = ({expiresIn}: TokenResponse) => Math.floor(now() + (expiresIn ?? DEFAULT_SECONDS));
