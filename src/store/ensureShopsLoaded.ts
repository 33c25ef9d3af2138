import {execPromise} from '@/base/execPromise';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from './current';
import {actionsChain} from './operations/chain';
import {actionsUserSettings} from './operations/userSettings';
import {selectUserId} from './selectUserId';
import {whenState} from './whenState';

/**
 * Loads the user's shops if they aren't in the store yet, and throws if this fails. Without the shops, no order is
 * printed, and the app doesn't know how orders should ring.
 */
export async function ensureShopsLoaded(): Promise<void> {
  const {dispatch, getState} = getStore();
  const areShopsLoaded = () => getState().chain.value !== undefined;
  // The start page (`mainMenu`) may be loading the shops already.
  await whenState(({appReady}) => areShopsLoaded() || !appReady.mainMenuFetching);
  if (!areShopsLoaded()) {
    // The request needs the user's id, which some sessions only get with the settings.
    const isUserIdMissing = selectAccessToken(getState()) && !selectUserId(getState());
    if (isUserIdMissing) await execPromise(dispatch(actionsUserSettings.getUserSettings()));
    await dispatch(actionsChain.update());
  }
  if (!areShopsLoaded()) throw new Error('The shops are not known yet');
}
