/*
 * Loads the shops and the user's settings again side by side, and tells components whether either
 * of them is still loading.
 */
import {useAppSelector} from '@/store/hooks';
import {actionsChain} from '@/store/operations/chain';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';

/** Throws if the shops can't be loaded. */
export const reloadBusinessesAndSettings = (): AppThunk<Promise<void>> => async dispatch => {
  const [shops] = await Promise.all([dispatch(actionsChain.update()), dispatch(actionsUserSettings.getUserSettings())]);
  // Just the shops are checked: the answer for the settings isn't looked at.
  required(shops);
};

export const useIsLoadingBusinesses = () =>
  useAppSelector(({chain, userSettings}) => chain.isFetching || userSettings.isFetching);
