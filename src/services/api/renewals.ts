import {expiryOf, type TokenResponse} from './tokens';

/** The new tokens that came in exchange for a refresh token. They include the next refresh token. */
export type Renewal = TokenResponse & {expiresAt: number};

/** The renewals that this window knows, by the old refresh token. */
const renewals = new Map<string, Renewal>();

export function keepRenewal(refreshToken: string, tokens: TokenResponse) {
  renewals.set(refreshToken, {...tokens, expiresAt: expiryOf(tokens)});
}

/** Returns the newest tokens for a refresh token, which may have been renewed several times. */
export function findNewestRenewal(refreshToken: string): Renewal | undefined {
  const renewal = renewals.get(refreshToken);
  // The server may return the same refresh token again. Then there is no newer renewal.
  if (!renewal || renewal.refreshToken === refreshToken) return renewal;
  return findNewestRenewal(renewal.refreshToken) ?? renewal;
}

/**
 * True if two refresh tokens are of the same session: they are equal, or `newer` has come in exchange for `older`,
 * maybe after several renewals.
 */
export function isSameSession(older: string | undefined, newer: string | undefined): boolean {
  if (older === newer) return true;
  if (!older) return false;
  const renewal = renewals.get(older);
  // Some sessions have no refresh token. Such a session counts as the same one.
  if (!renewal) return newer === undefined;
  // The server has returned the same refresh token again, so there is no newer one.
  if (renewal.refreshToken === older) return false;
  return isSameSession(renewal.refreshToken, newer);
}
