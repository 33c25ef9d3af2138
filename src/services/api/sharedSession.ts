import * as v from '@badrap/valita';

import {tryRead} from '@/base/shape';
import {wait} from '@/base/wait';
import {otherWindows} from '@/device/otherWindows';

import type {Session} from './state/apiToken';
import {expiryOf, REFRESH_AT, secondsLeft, type TokenAnswer, tokenAnswer} from './tokens';

// In a browser, all windows of the app share one session. A new window starts with a copy of its tokens. But the server accepts a
// refresh token only once: the first window renews the tokens, and sends the new ones to the others.

/** Milliseconds to wait for a reply of another window. */
const REPLY_TIMEOUT = 300;

/** The new tokens that came in exchange for a refresh token. */
type Renewal = TokenAnswer & {expiresAt: number};

/** All renewals that this window knows, by the old refresh token. */
const renewals = new Map<string, Renewal>();

// The three messages between windows.
/** "These are the new tokens for the refresh token `renewed`." */
const renewedMessage = v.object({renewed: v.string(), tokens: tokenAnswer});
/** "Does any window have new tokens for the refresh token `wanted`?" */
const wantedMessage = v.object({wanted: v.string()});
/** "The user has signed out of this session." */
const signedOutMessage = v.object({
  signedOut: v.object({userId: v.number().optional(), refreshToken: v.string().optional()}),
});

/** Returns the newest tokens for an old refresh token, which may have been renewed several times. */
function findNewestRenewal(refreshToken: string): Renewal | undefined {
  const renewal = renewals.get(refreshToken);
  if (!renewal || renewal.refreshToken === refreshToken) return renewal;
  return findNewestRenewal(renewal.refreshToken) ?? renewal;
}

/** True if both refresh tokens are the same, or if `newer` has replaced `older` in one or more renewals. */
export function isSameOrRenewedToken(older: string | undefined, newer: string | undefined): boolean {
  if (older === newer) return true;
  if (!older) return false;
  const next = renewals.get(older)?.refreshToken;
  return next !== older && isSameOrRenewedToken(next, newer);
}

/** Returns the newest tokens for a refresh token that this window or another one knows. */
async function askOtherWindows(refreshToken: string): Promise<Renewal | undefined> {
  if (!(await otherWindows.exist())) return undefined;
  if (!findNewestRenewal(refreshToken)) otherWindows.tell({wanted: refreshToken});
  for (let waited = 0; waited < REPLY_TIMEOUT && !findNewestRenewal(refreshToken); waited += 20) await wait(20);
  return findNewestRenewal(refreshToken);
}

/**
 * Returns new tokens for a refresh token: those of another window, if one has renewed it already, or else from the server.
 * `exchange`: sends the request to the server.
 */
export const renewOnce = (
  refreshToken: string,
  exchange: (token: string) => Promise<TokenAnswer>,
): Promise<TokenAnswer> =>
  otherWindows.takeTurns(`renew ${refreshToken}`, async (): Promise<TokenAnswer> => {
    const known = await askOtherWindows(refreshToken);
    if (known && secondsLeft(known.expiresAt) > REFRESH_AT.timer) {
      return {...known, expiresIn: secondsLeft(known.expiresAt)};
    }
    // The known tokens expire, too, and another window may be renewing them at this moment. So this window waits for its turn.
    if (known && known.refreshToken !== refreshToken) return renewOnce(known.refreshToken, exchange);
    const tokens = await exchange(refreshToken);
    renewals.set(refreshToken, {...tokens, expiresAt: expiryOf(tokens)});
    otherWindows.tell({renewed: refreshToken, tokens});
    return tokens;
  });

/** Signs the user out in all other windows, too. Call this when the user presses "log out". */
export const tellSignOut = ({userId, refreshToken}: Session) => otherWindows.tell({signedOut: {userId, refreshToken}});

/** Sends new tokens to a window that asks for them, if this window has them. */
function replyToWanted(message: unknown) {
  const wanted = tryRead(wantedMessage, message)?.wanted;
  const renewal = wanted && findNewestRenewal(wanted);
  if (!renewal) return;
  otherWindows.tell({renewed: wanted, tokens: {...renewal, expiresIn: secondsLeft(renewal.expiresAt)}});
}

/** Remembers the tokens that another window has renewed, and returns them if they are for this window's session. */
function readRenewal(message: unknown, session: Session): TokenAnswer | undefined {
  const renewal = tryRead(renewedMessage, message);
  if (!renewal) return undefined;
  renewals.set(renewal.renewed, {...renewal.tokens, expiresAt: expiryOf(renewal.tokens)});
  return session.refreshToken === renewal.renewed ? renewal.tokens : undefined;
}

/** True if the message says that the user of this window's session has signed out in another window. */
function isOwnSignOut(message: unknown, session: Session): boolean {
  const ended = tryRead(signedOutMessage, message)?.signedOut;
  const isSameUser = ended?.userId !== undefined && ended.userId === session.userId;
  const isSameSession = ended?.refreshToken !== undefined && ended.refreshToken === session.refreshToken;
  return isSameUser || isSameSession;
}

type Follower = {
  getSession: () => Session;
  /** Stores tokens that another window has renewed. */
  takeOver: (tokens: TokenAnswer) => void;
  signOut: () => void;
};

/** Keeps the session of this window the same as in the other windows of the browser. */
export function followOtherWindows({getSession, takeOver, signOut}: Follower) {
  otherWindows.listen(message => {
    const session = getSession();
    replyToWanted(message);
    const tokens = readRenewal(message, session);
    if (tokens) takeOver(tokens);
    if (isOwnSignOut(message, session)) signOut();
  });
}
