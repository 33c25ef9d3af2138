import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {runUnlessRunning} from '@/base/runUnlessRunning';
import {showFailure} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import {isNotFound} from '@/services/graphql/errors';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import type {PendingEmployee} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

import {
  hasOnlyUselessPin,
  isTEmployee,
  isTPendingEmployee,
  type StaffRecord,
  verificationMessage,
} from './staffRecords';

/** An alert needs this long to close. The next alert has to wait for it. */
const ALERT_CLOSING_MS = 500;

/** Sends the invitation again. */
const onReinvite =
  (id: string): AppThunk<Promise<void>> =>
  async dispatch => {
    const [, failure] = await execPromise(dispatch(actionsNamespace.reInvitePendingEmployees(id)));
    if (!failure) dispatch(actionsToast.show(t('employee.verification.success')));
    // If the invitation isn't found, the employee has just accepted it. The reloaded list shows that.
    else if (isNotFound(failure)) dispatch(actionsNamespace.reloadStaff());
    else showFailure(failure);
  };

/** Returns the press handler for the rows of the staff list. */
export function useSelectEmployee() {
  const dispatch = useAppDispatch();
  const shops = useAppSelector(state => state.namespace.businessList.value.data);
  const leave = useLeaveScreen();

  /** Removes an employee, and then closes the staff list. Invitations can't be removed. */
  const onRemove = async (item: StaffRecord) => {
    if (!isTEmployee(item)) return;
    const [isRemoved] = await execPromise(dispatch(actionsNamespace.removeEmployee(item.userId)));
    if (!isRemoved) return;
    leave();
    dispatch(actionsToast.show(t('editEmployee.removePopup.success')));
  };

  /** Asks for a confirmation first. */
  const onConfirmRemove = (item: StaffRecord) =>
    dispatch(
      actionsAlert.setCustomAlert(t('employee.removeAccount.title'), t('employee.removeAccount.description'), [
        {text: t('common.cancel')},
        {
          text: t('employee.removeAccount.confirm'),
          // With `onRemove` as its key, a second press in this alert is ignored while the first one runs.
          onPress: () => void runUnlessRunning(onRemove, () => onRemove(item)),
        },
      ]),
    );

  const offerRemoval = (item: StaffRecord) =>
    dispatch(
      actionsAlert.setCustomAlert(t('employee.pinOnly.closeAccount'), t('employee.pinOnly.description'), [
        {text: t('common.back')},
        {
          text: t('employee.removeAccount.remove'),
          onPress: () => void setTimeout(() => onConfirmRemove(item), ALERT_CLOSING_MS),
        },
      ]),
    );

  /** Says where the invitation was sent, and offers to send it again. */
  const offerReinvitation = (item: PendingEmployee) => {
    const message = verificationMessage(item);
    if (!message) return;
    dispatch(
      actionsAlert.setCustomAlert(t('employee.verification.title'), message, [
        {text: t('employee.verification.sendAgain'), onPress: () => void dispatch(onReinvite(item.id))},
        {text: t('common.ok')},
      ]),
    );
  };

  return (item: StaffRecord) => {
    if (hasOnlyUselessPin(item, shops)) offerRemoval(item);
    else if (isTEmployee(item)) navigate('editEmployee', {title: t('editEmployee.title'), employeeDetail: item});
    else if (isTPendingEmployee(item)) offerReinvitation(item);
  };
}
