import {execPromise} from '@/base/execPromise';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from './current';
import {actionsChain} from './operations/chain';
import {actionsUserSettings} from './operations/userSettings';
import {selectUserId} from './selectUserId';
import {whenState} from './whenState';

/**
 * Loads the user's shops, unless they are loaded already. Fails if they can't be loaded. Orders need them: each shop has its
 * own settings for ringing and printing.
 */
export async function ensureShopsLoaded(): Promise<void> {
  const {dispatch, getState} = getStore();
  const areShopsLoaded = () => getState().chain.value !== undefined;
  // The main menu may be loading the shops at this moment.
  await whenState(({appReady}) => areShopsLoaded() || !appReady.mainMenuFetching);
  if (!areShopsLoaded()) {
    // The request for the shops needs the user's id. Some sessions only get it with the settings.
    const isUserIdMissing = selectAccessToken(getState()) && !selectUserId(getState());
    if (isUserIdMissing) await execPromise(dispatch(actionsUserSettings.getUserSettings()));
    await dispatch(actionsChain.update());
  }
  if (!areShopsLoaded()) throw new Error('The shops are not known yet');
}
