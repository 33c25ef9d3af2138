/*
 * Removes an employee after a confirmation, and then leaves the screen. `askToRemove` opens the
 * alert, its confirm button runs `remove`, and the outcome depends on who was removed. For someone
 * else, the screen closes with a toast. For the users themselves, `leaveOwnNamespace` drops the
 * namespace from the app and picks the next one.
 */
import type {ImageSourcePropType} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {actionsNamespace, forgetNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {selectUserId} from '@/store/selectUserId';
import {eventNamespaceList, getNamespaceById} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

const leavePicture: ImageSourcePropType = require('../../../../../../assets/images/leave-restaurant.png');

/**
 * Call it after users have removed themselves from a namespace (group of shops). `forgetNamespace` then leaves this
 * screen, and opens their remaining shops. If only one is left, the staff list will show its staff.
 */
const leaveOwnNamespace =
  (id: string): AppThunk =>
  (dispatch, getState) => {
    dispatch(forgetNamespace(id));
    // Read after `forgetNamespace` has been dispatched, so the count below includes its changes.
    const {chain, namespace} = getState();
    const shops = chain.value?.data ?? [];
    // Only a single remaining shop is picked for the user. With none, or with two or more, this is
    // undefined and the current namespace is cleared.
    const onlyShop = shops.length === 1 ? shops[0] : undefined;
    const onlyNamespace =
      onlyShop && getNamespaceById(namespace.namespaceList.value.data, onlyShop.namespace?.id ?? '');
    if (onlyNamespace) {
      // The namespace is set before its employees are requested. Nothing waits for that request.
      dispatch(eventNamespaceList.setCurrentNamespace(onlyNamespace));
      fireAndForget(dispatch(actionsNamespace.getEmployees(onlyNamespace.id)));
    } else {
      dispatch(eventNamespaceList.clearCurrentNamespace());
    }
  };

/** Returns a function that removes an employee after a confirmation. */
export function useRemoval(userId: number) {
  const dispatch = useAppDispatch();
  const leave = useLeaveScreen();

  const remove = (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
    // Taken before the request, because the current namespace can change while it runs. The id
    // must be that of the group the employee was removed from.
    const namespaceId = getState().namespace.namespaceList.current?.id;
    const [isRemoved] = await execPromise(dispatch(actionsNamespace.removeEmployee(userId)));
    // After a failed removal, the user stays on the screen and can try again.
    if (!isRemoved || !namespaceId) return;
    const isSelf = userId === selectUserId(getState());
    if (isSelf) {
      dispatch(leaveOwnNamespace(namespaceId));
    } else {
      leave();
      dispatch(actionsToast.show(t('editEmployee.removePopup.success')));
    }
  };
  const [onRemove, isRemoving] = useOneAtATime(() => dispatch(remove()));

  const askToRemove = () => {
    const buttons = [
      {text: t('common.cancel')},
      {text: t('editEmployee.removePopup.confirm'), onPress: () => onRemove()},
    ];
    const title = t('editEmployee.removePopup.title');
    const description = t('editEmployee.removePopup.description');
    dispatch(actionsAlert.setCustomAlert(title, description, buttons, {imageSource: leavePicture}));
  };
  return [askToRemove, isRemoving] as const;
}
