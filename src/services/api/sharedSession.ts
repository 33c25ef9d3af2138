import * as v from '@badrap/valita';

import {tryRead} from '@/base/shape';
import {wait} from '@/base/wait';
import {otherWindows} from '@/device/otherWindows';

import type {Session} from './state/apiToken';
import {expiryOf, REFRESH_AT, secondsLeft, type TokenAnswer, tokenAnswer} from './tokens';

/** Milliseconds in which an open window answers. */
const PATIENCE = 300;

type Renewal = TokenAnswer & {expiresAt: number};

/** By the refresh token that each took the place of. */
const renewals = new Map<string, Renewal>();

const renewal = v.object({renewed: v.string(), tokens: tokenAnswer});
const question = v.object({wanted: v.string()});
const signOut = v.object({signedOut: v.object({userId: v.number().optional(), refreshToken: v.string().optional()})});

/** What a token has become by now, however often it was renewed since. */
function latest(refreshToken: string): Renewal | undefined {
  const next = renewals.get(refreshToken);
  const isLast = !next || next.refreshToken === refreshToken;
  return isLast ? next : (latest(next.refreshToken) ?? next);
}

/** Whether a token has become the other by now, or is it. */
export function isSameOrRenewedToken(held: string | undefined, refreshToken: string | undefined): boolean {
  if (!held || held === refreshToken) return held === refreshToken;
  const next = renewals.get(held)?.refreshToken;
  return next !== held && isSameOrRenewedToken(next, refreshToken);
}

/** What the windows know of it together; nothing where there is only one. */
async function askAll(refreshToken: string): Promise<Renewal | undefined> {
  if (!(await otherWindows.exist())) return undefined;
  if (!latest(refreshToken)) otherWindows.tell({wanted: refreshToken});
  for (let waited = 0; waited < PATIENCE && !latest(refreshToken); waited += 20) await wait(20);
  return latest(refreshToken);
}

/**
 * In a browser a new window begins with a copy of the session, whose refresh token is good for one exchange: the first
 * window makes it, the others take over its answer.
 */
export const renewOnce = (
  refreshToken: string,
  exchange: (token: string) => Promise<TokenAnswer>,
): Promise<TokenAnswer> =>
  otherWindows.takeTurns(`renew ${refreshToken}`, async (): Promise<TokenAnswer> => {
    const known = await askAll(refreshToken);
    if (known && secondsLeft(known.expiresAt) > REFRESH_AT.timer) {
      return {...known, expiresIn: secondsLeft(known.expiresAt)};
    }
    // The others may hold the newest one, and exchange it at this moment: it has its own turn, and its own news.
    if (known && known.refreshToken !== refreshToken) return renewOnce(known.refreshToken, exchange);
    const tokens = await exchange(refreshToken);
    renewals.set(refreshToken, {...tokens, expiresAt: expiryOf(tokens)});
    otherWindows.tell({renewed: refreshToken, tokens});
    return tokens;
  });

type Follower = {
  getSession: () => Session;
  takeOver: (tokens: TokenAnswer) => void;
  signOut: () => void;
};

/** Somebody pressed the sign-out: no window of theirs stays open to whoever comes next. */
export const tellSignOut = ({userId, refreshToken}: Session) => otherWindows.tell({signedOut: {userId, refreshToken}});

/** Keeps this window's session like that of the others. */
export function followOtherWindows({getSession, takeOver, signOut: leave}: Follower) {
  otherWindows.listen(message => {
    const own = getSession();
    const wanted = tryRead(question, message)?.wanted;
    const answer = wanted && latest(wanted);
    if (answer) {
      otherWindows.tell({renewed: wanted, tokens: {...answer, expiresIn: secondsLeft(answer.expiresAt)}});
    }
    const news = tryRead(renewal, message);
    if (news) {
      renewals.set(news.renewed, {...news.tokens, expiresAt: expiryOf(news.tokens)});
      if (own.refreshToken === news.renewed) takeOver(news.tokens);
    }
    const ended = tryRead(signOut, message)?.signedOut;
    const isSameUser = ended?.userId !== undefined && ended.userId === own.userId;
    const isSameSession = ended?.refreshToken !== undefined && ended.refreshToken === own.refreshToken;
    if (isSameUser || isSameSession) leave();
  });
}
