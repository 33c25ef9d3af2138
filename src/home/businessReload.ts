import {fireAndForget} from '@/base/fireAndForget';
import {useAppSelector} from '@/store/hooks';
import {actionsChain} from '@/store/operations/chain';
import {actionsUserSettings} from '@/store/operations/userSettings';
import type {AppThunk} from '@/store/types';

/** Loads the user's shops and settings anew. What fails has told so itself. */
export const reloadBusinesses = (): AppThunk => dispatch => {
  fireAndForget(dispatch(actionsChain.update()));
  fireAndForget(dispatch(actionsUserSettings.getUserSettings()));
};

export const useIsLoadingBusinesses = () =>
  useAppSelector(({chain, userSettings}) => chain.isFetching || userSettings.isFetching);
