import * as v from '@badrap/valita';

import {numeric, read} from '@/base/shape';

import {steadySeconds} from './steadyClock';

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

/** Returns the whole seconds until the token expires. */
export const secondsLeft = (expiresAt: number) => Math.trunc(expiresAt - steadySeconds());

export const expiryOf = ({expiresIn}: TokenResponse) => Math.floor(steadySeconds() + (expiresIn ?? DEFAULT_SECONDS));
