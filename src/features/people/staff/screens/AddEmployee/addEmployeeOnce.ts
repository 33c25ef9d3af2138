import type {InviteEmployeeInput} from '@/services/graphql/types.generated';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {NotSaved} from '@/store/operations/newestRecord';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';

import {actionsAddEmployePage} from '../../state/addEmployeePage';
import type {StaffRecord} from '../EmployeeAndRoleManage/staffRecords';
import {findInvalidField, hasSameLogin} from './invitation';
import {markLoginAsTaken, withPinError} from './serverErrors';

// Adds an employee, who signs in by phone or email, or only has a PIN for the shop's cash registers. If a response gets
// lost, the server may have added the employee all the same. So each save first looks for the record that an earlier
// try has created.

/** An employee or an open invitation. For an employee, `id` is the user's id. */
type StaffRecordWithId = StaffRecord & {id: string | number};

/**
 * Adds the employee of the form. `created`: the record of an earlier try whose response got lost. The user has changed
 * the form since. If the record has another login, it stays. If it only has a PIN, the new record replaces it.
 */
const addOrReplaceEmployee =
  (invitation: InviteEmployeeInput, created?: StaffRecordWithId): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    if (created && hasSameLogin(created, invitation)) {
      // The server would refuse another invitation with this login.
      dispatch(markLoginAsTaken());
      throw new NotSaved();
    }
    const isPinOnlyEmployee = created && !created.userPhone && !created.userEmail && 'userId' in created;
    if (isPinOnlyEmployee) await dispatch(actionsNamespace.removeEmployee(created.userId));
    const form = await dispatch(withPinError(getState().ui.addEmployeePage));
    dispatch(actionsAddEmployePage.setAddEmployeePage(form));
    if (findInvalidField(form)) throw new NotSaved();
    return dispatch(actionsNamespace.addEmployee(invitation));
  };

const readStaff =
  (namespaceId: string): AppThunk<Promise<StaffRecordWithId[]>> =>
  async dispatch => {
    const [employees, invitations] = await Promise.all([
      dispatch(actionsNamespace.readEmployees(namespaceId)),
      dispatch(actionsNamespace.readPendingEmployees(namespaceId)),
    ]);
    return [...invitations, ...employees.map(employee => ({...employee, id: employee.userId}))];
  };

export const addEmployeeOnce = (formId: string, invitation: InviteEmployeeInput) =>
  createRecordOnce({
    formId,
    read: () => readStaff(invitation.namespaceId),
    edited: invitation,
    // `sent`: the request of an earlier try. If this returns the same, that try has created `record`. Fields that
    // records lack, such as the PIN, are copied from `sent`.
    toRequest: (record: StaffRecordWithId, sent) => ({
      ...sent,
      name: record.name ?? '',
      phone: record.phone ?? '',
      email: record.email ?? '',
      roleId: record.role?.id,
      businessIds: record.businesses.data.map(({businessId}) => businessId).sort(),
      // A record with the login of `sent` may also have another one: a user who was invited by phone may already have
      // an account with an email address.
      ...(!hasSameLogin(record, sent) && {
        userPhone: record.userPhone ?? undefined,
        userEmail: record.userEmail ?? undefined,
      }),
    }),
    save: created => addOrReplaceEmployee(invitation, created),
    reload: () => async dispatch => dispatch(actionsNamespace.reloadStaff()),
  });
