import {execPromise} from '@/base/execPromise';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from './current';
import {actionsChain} from './operations/chain';
import {actionsUserSettings} from './operations/userSettings';
import {selectUserId} from './selectUserId';

/**
 * Loads the user's businesses unless they are known. Fails while nobody can tell them: without them no order rings as its
 * shop wants it, and none is printed.
 */
export async function knowShops(): Promise<void> {
  const {dispatch, getState} = getStore();
  const isKnown = () => getState().chain.value !== undefined;
  // The main menu is about to load them.
  if (!isKnown() && !getState().appReady.mainMenuFetching) {
    // It may have failed at the first question already: who is signed in.
    const isNobodyKnown = selectAccessToken(getState()) && !selectUserId(getState());
    if (isNobodyKnown) await execPromise(dispatch(actionsUserSettings.getUserSettings()));
    await dispatch(actionsChain.update());
  }
  if (!isKnown()) throw new Error('The shops are not known yet');
}
