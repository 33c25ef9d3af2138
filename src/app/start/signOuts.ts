import * as v from '@badrap/valita';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {loadWithRetries} from '@/base/loadWithRetries';
import {storeAppReady} from '@/base/readiness';
import {tryRead} from '@/base/shape';
import {waitBeforeRetry} from '@/base/waitBeforeRetry';
import {keychain} from '@/device/keychain';
import {isRestRefused} from '@/services/api/failure';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import type {Session} from '@/services/api/state/apiToken';
import {decodeStored} from '@/store/deviceStorage';
import type {AppThunk} from '@/store/types';

const KEY = 'signOuts';

/** A sign-out that the server doesn't know of yet: the session's newest refresh token, and the device's push token. */
const signOut = v.object({refreshToken: v.string(), firebaseToken: v.string().nullable()});
type SignOut = v.Infer<typeof signOut>;

const readPending = async () => tryRead(v.array(signOut), decodeStored((await keychain.get(KEY)) ?? '')) ?? [];

let latestChange: Promise<unknown> = Promise.resolve();

/**
 * Replaces the stored sign-out that has this refresh token by `next`. Without `next`, deletes it. Changes run one after
 * the other, since several sign-outs can be stored.
 */
function updatePending(refreshToken: string, next?: SignOut) {
  latestChange = execPromise(
    latestChange.then(async () => {
      const others = (await readPending()).filter(pending => pending.refreshToken !== refreshToken);
      const all = next ? [...others, next] : others;
      await (all.length ? keychain.set(KEY, JSON.stringify(all)) : keychain.remove(KEY));
    }),
  );
  return latestChange;
}

/** Registers the push token again if a user has signed in meanwhile: the sign-out has deleted it on the server. */
const enrollIfSignedIn =
  (deletedToken: string | null): AppThunk<Promise<void>> =>
  async (_dispatch, getState) => {
    const {apiToken, pushToken} = getState();
    if (!apiToken.accessToken || !pushToken || pushToken !== deletedToken) return;
    const {enrollDeviceWithRetry} = await loadWithRetries(() => import('@/features/orders/alerts/enrollDevice'));
    await enrollDeviceWithRetry(pushToken);
  };

/** An ended session without an access token. `expiresAt: 0` makes it get a new one before its next request. */
const withoutAccessToken = (refreshToken: string) => ({refreshToken, expiresAt: 0});

/**
 * Sends a sign-out to the server, and retries until the server accepts or finally refuses it. Otherwise the old session
 * would stay valid, and the device would still get push messages for its orders.
 */
export const sendSignOut =
  (endedSession: Session & {refreshToken: string}, firebaseToken: string | null): AppThunk<Promise<void>> =>
  async (dispatch, _getState, {api}) => {
    let session = endedSession;
    void updatePending(session.refreshToken, {refreshToken: session.refreshToken, firebaseToken});
    for (let attempt = 0; ; attempt++) {
      const getsNewAccessToken = session.expiresAt === 0;
      try {
        const {refreshToken = session.refreshToken, ...tokens} = await dispatch(
          actionsApiToken.getAndCheckUpdateRefreshToken({session}),
        );
        // If the server has replaced the refresh token, only the new one can end the session after a restart.
        if (refreshToken !== session.refreshToken) {
          await updatePending(session.refreshToken, {refreshToken, firebaseToken});
        }
        session = {...tokens, refreshToken};
        await api.logout({refreshToken, firebaseToken}, session);
        break;
      } catch (failure) {
        // If the server refuses an old access token, try again: it may accept a new one.
        const isRefusedForGood = getsNewAccessToken && isRestRefused(failure);
        if (isRefusedForGood) break;
      }
      session = withoutAccessToken(session.refreshToken);
      await waitBeforeRetry(attempt);
    }
    await updatePending(session.refreshToken);
    await dispatch(enrollIfSignedIn(firebaseToken));
  };

/** Sends the sign-outs that earlier runs of the app couldn't send. */
export const sendPendingSignOuts = (): AppThunk<Promise<void>> => async dispatch => {
  await storeAppReady;
  for (let attempt = 0; ; attempt++) {
    const [pending] = await execPromise(readPending());
    for (const {refreshToken, firebaseToken} of pending ?? []) {
      fireAndForget(dispatch(sendSignOut(withoutAccessToken(refreshToken), firebaseToken)));
    }
    if (pending) return;
    // After a restart, a phone keeps its secrets locked until it is first unlocked.
    await waitBeforeRetry(attempt);
  }
};
