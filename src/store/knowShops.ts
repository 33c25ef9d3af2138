import {getStore} from './current';
import {actionsChain} from './operations/chain';

/**
 * Loads the user's businesses unless they are known. Fails while nobody can tell them: without them no order rings as its
 * shop wants it, and none is printed.
 */
export async function knowShops(): Promise<void> {
  const {dispatch, getState} = getStore();
  const isKnown = () => getState().chain.value !== undefined;
  // The main menu is about to load them.
  if (!isKnown() && !getState().appReady.mainMenuFetching) await dispatch(actionsChain.update());
  if (!isKnown()) throw new Error('The shops are not known yet');
}
