import * as v from '@badrap/valita';

import {tryRead} from '@/base/shape';
import {wait} from '@/base/wait';
import {otherWindows} from '@/device/otherWindows';

import {findNewestRenewal, keepRenewal, type Renewal} from './renewals';
import type {Session} from './state/apiToken';
import {MIN_SECONDS, secondsLeft, type TokenResponse, tokenResponse} from './tokens';

// A duplicated browser window has a copy of the session, but the server accepts a refresh token only once. So one
// window renews the tokens, and sends them to the others.

/** Milliseconds to wait for another window. */
const REPLY_TIMEOUT = 300;

/** Says: these are the new tokens for the refresh token `renewed`. */
const renewedMessage = v.object({renewed: v.string(), tokens: tokenResponse});
/** Asks the other windows for new tokens for the refresh token `wanted`. */
const wantedMessage = v.object({wanted: v.string()});
/** Says: the user has signed out. */
const signedOutMessage = v.object({
  signedOut: v.object({userId: v.number().optional(), refreshToken: v.string().optional()}),
});

/**
 * Returns the new tokens for a refresh token, if this window knows them or another window sends them in time. Always
 * `undefined` without another window.
 */
async function findSharedRenewal(refreshToken: string): Promise<Renewal | undefined> {
  if (!(await otherWindows.exist())) return undefined;
  const isKnown = () => findNewestRenewal(refreshToken) !== undefined;
  if (!isKnown()) otherWindows.tell({wanted: refreshToken});
  for (let waited = 0; waited < REPLY_TIMEOUT && !isKnown(); waited += 20) await wait(20);
  return findNewestRenewal(refreshToken);
}

/**
 * Returns new tokens for a refresh token: from another window that has renewed them already, or else from the server,
 * by `exchange`. Windows with the same refresh token take turns, so that only the first one asks the server.
 */
export const renewOnce = (
  refreshToken: string,
  exchange: (token: string) => Promise<TokenResponse>,
): Promise<TokenResponse> =>
  otherWindows.takeTurns(`renew ${refreshToken}`, async (): Promise<TokenResponse> => {
    const known = await findSharedRenewal(refreshToken);
    if (known) {
      const expiresIn = secondsLeft(known.expiresAt);
      if (expiresIn > MIN_SECONDS.timer) return {...known, expiresIn};
      // The tokens of the other window expire soon, too. So renew them, in the turn for their own refresh token.
      if (known.refreshToken !== refreshToken) return renewOnce(known.refreshToken, exchange);
    }
    const tokens = await exchange(refreshToken);
    keepRenewal(refreshToken, tokens);
    otherWindows.tell({renewed: refreshToken, tokens});
    return tokens;
  });

/** Signs the user out in all other windows. */
export const tellSignOut = ({userId, refreshToken}: Session) => otherWindows.tell({signedOut: {userId, refreshToken}});

function replyToWanted(message: unknown) {
  const wanted = tryRead(wantedMessage, message)?.wanted;
  const renewal = wanted && findNewestRenewal(wanted);
  if (!renewal) return;
  otherWindows.tell({renewed: wanted, tokens: {...renewal, expiresIn: secondsLeft(renewal.expiresAt)}});
}

/** Stores the new tokens of another window. Returns them if they are for this window's session. */
function readRenewal(message: unknown, session: Session): TokenResponse | undefined {
  const renewal = tryRead(renewedMessage, message);
  if (!renewal) return undefined;
  keepRenewal(renewal.renewed, renewal.tokens);
  return session.refreshToken === renewal.renewed ? renewal.tokens : undefined;
}

function isOwnSignOut(message: unknown, session: Session): boolean {
  const ended = tryRead(signedOutMessage, message)?.signedOut;
  const isSameUser = ended?.userId !== undefined && ended.userId === session.userId;
  const hasSameToken = ended?.refreshToken !== undefined && ended.refreshToken === session.refreshToken;
  return isSameUser || hasSameToken;
}

type Follower = {
  getSession: () => Session;
  takeOver: (tokens: TokenResponse) => void;
  signOut: () => void;
};

/** Takes over tokens that other windows have renewed for this window's session, and follows their sign-out. */
export function followOtherWindows({getSession, takeOver, signOut}: Follower) {
  otherWindows.listen(message => {
    const session = getSession();
    replyToWanted(message);
    const tokens = readRenewal(message, session);
    if (tokens) takeOver(tokens);
    if (isOwnSignOut(message, session)) signOut();
  });
}
