import {execPromise} from '@/base/execPromise';
import {getCurrentRoute} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {manageStaff} from '@/shared/namespaces/manageStaff';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {getNamespaceById, type Namespace} from '@/store/state/namespace';
import type {AppThunk, RootState} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';

import {settingsTracker} from '../../settingsTracker';

const findOwnGroup = ({restaurant, namespace}: RootState) =>
  getNamespaceById(namespace.namespaceList.value.data, restaurant.value?.namespace?.id ?? '');

/** Returns the managed shop's group. If the store doesn't have this group, loads the groups page by page. */
const loadOwnGroup = (): AppThunk<Promise<Namespace | null>> => async (dispatch, getState) => {
  if (!findOwnGroup(getState())) await dispatch(actionsNamespace.getNamespace());
  while (!findOwnGroup(getState())) {
    const nextPage = await dispatch(actionsNamespace.loadMoreNamespace());
    if (!nextPage) break;
  }
  return findOwnGroup(getState());
};

/** Opens the staff of the managed shop's group, unless the user has left the page before the group is loaded. */
export const loadAndOpenStaff = (): AppThunk<Promise<void>> => async dispatch => {
  settingsTracker.trackEmployee();
  const opener = getCurrentRoute();
  const [group] = await execPromise(dispatch(loadOwnGroup()));
  if (getCurrentRoute() !== opener) return;
  if (group) dispatch(manageStaff(group));
  else dispatch(actionsToast.show(t('manageBranch.errorState.cannotGetData')));
};
