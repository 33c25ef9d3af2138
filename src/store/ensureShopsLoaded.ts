import {execPromise} from '@/base/execPromise';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from './current';
import {actionsChain} from './operations/chain';
import {actionsUserSettings} from './operations/userSettings';
import {selectUserId} from './selectUserId';
import {whenState} from './whenState';

/**
 * Loads the user's businesses unless they are known. Fails while nobody can tell them: without them no order rings as its
 * shop wants it, and none is printed.
 */
export async function ensureShopsLoaded(): Promise<void> {
  const {dispatch, getState} = getStore();
  const isKnown = () => getState().chain.value !== undefined;
  // The main menu loads them, and opens no shop before its time.
  await whenState(({appReady}) => isKnown() || !appReady.mainMenuFetching);
  if (!isKnown()) {
    // It may have failed at the first question already: who is signed in.
    const isNobodyKnown = selectAccessToken(getState()) && !selectUserId(getState());
    if (isNobodyKnown) await execPromise(dispatch(actionsUserSettings.getUserSettings()));
    await dispatch(actionsChain.update());
  }
  if (!isKnown()) throw new Error('The shops are not known yet');
}
