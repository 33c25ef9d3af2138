import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {type EditForm, saveMergedChanges} from '@/store/operations/newestRecord';
import type {Employee} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';

type EmployeeRequest = Partial<Record<'name' | 'phone' | 'email' | 'roleId', string>>;
type EmployeeEditForm<Request> = Pick<
  EditForm<Employee, Request, unknown>,
  'formId' | 'opened' | 'edited' | 'toRequest'
>;

/**
 * Saves the fields of an employee that the user has changed. The other fields keep the changes of other managers.
 * Returns the changed record without its shops, since the response may lack some.
 */
export const saveEmployee = <Request extends EmployeeRequest>(
  form: EmployeeEditForm<Request>,
): AppThunk<Promise<Partial<Employee>>> => {
  const {userId} = form.opened;
  return saveMergedChanges({
    ...form,
    read: actionsNamespace.readEmployee(userId),
    send: employee => actionsNamespace.setEmployee(userId, {employee}),
    reload: () => async dispatch => dispatch(actionsNamespace.reloadStaff()),
  });
};
