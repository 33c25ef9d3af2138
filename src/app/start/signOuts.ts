import * as v from '@badrap/valita';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {loadSurely} from '@/base/loadSurely';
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

/** All that the gateway has to know: the session's newest refresh token, and the device's address for push messages. */
const signOut = v.object({refreshToken: v.string(), firebaseToken: v.string().nullable()});
type SignOut = v.Infer<typeof signOut>;

const readOwed = async () => tryRead(v.array(signOut), decodeStored((await keychain.get(KEY)) ?? '')) ?? [];

let latestChange: Promise<unknown> = Promise.resolve();

/** Puts one in the place of another in the keychain. One change follows the other: several sign-outs may be owed. */
function updateOwed(refreshToken: string, next?: SignOut) {
  latestChange = execPromise(
    latestChange.then(async () => {
      const others = (await readOwed()).filter(owed => owed.refreshToken !== refreshToken);
      const all = next ? [...others, next] : others;
      await (all.length ? keychain.set(KEY, JSON.stringify(all)) : keychain.remove(KEY));
    }),
  );
  return latestChange;
}

/**
 * Tells the gateway of a sign-out until it has heard or refuses it for good. Without that the old session would stay
 * good, and the platform would go on pushing its shops' orders to the device.
 */
export const sendSignOut =
  (endedSession: Session & {refreshToken: string}, firebaseToken: string | null): AppThunk<Promise<void>> =>
  async (dispatch, getState, {api}) => {
    let session = endedSession;
    void updateOwed(session.refreshToken, {refreshToken: session.refreshToken, firebaseToken});
    for (let attempt = 0; ; attempt++) {
      const usesFreshToken = session.expiresAt === 0;
      try {
        const {refreshToken = session.refreshToken, ...tokens} = await dispatch(
          actionsApiToken.getAndCheckUpdateRefreshToken({session}),
        );
        // A refresh token is good for one exchange: after a restart only the newest one can end the session.
        if (refreshToken !== session.refreshToken) {
          await updateOwed(session.refreshToken, {refreshToken, firebaseToken});
        }
        session = {...tokens, refreshToken};
        await api.logout({refreshToken, firebaseToken}, session);
        break;
      } catch (failure) {
        // The access token alone may have ended early.
        if (usesFreshToken && isRestRefused(failure)) break;
      }
      session = {refreshToken: session.refreshToken, expiresAt: 0};
      await waitBeforeRetry(attempt);
    }
    await updateOwed(session.refreshToken);

    // Whoever has signed in on this device meanwhile has the same address, which the gateway has just forgotten.
    const {apiToken, pushToken} = getState();
    if (!apiToken.accessToken || !pushToken || pushToken !== firebaseToken) return;
    const {enrollDeviceSurely} = await loadSurely(() => import('@/features/orders/alerts/enrollDevice'));
    await enrollDeviceSurely(pushToken);
  };

/** Sends what earlier runs of the app still owe. Once in a process, and behind its start, which has a session of its own. */
export const sendOwedSignOuts = (): AppThunk<Promise<void>> => async dispatch => {
  await storeAppReady;
  for (let attempt = 0; ; attempt++) {
    const [owed] = await execPromise(readOwed());
    for (const {refreshToken, firebaseToken} of owed ?? []) {
      fireAndForget(dispatch(sendSignOut({refreshToken, expiresAt: 0}, firebaseToken)));
    }
    if (owed) return;
    // A phone gives out no secrets between its restart and its first unlocking.
    await waitBeforeRetry(attempt);
  }
};
