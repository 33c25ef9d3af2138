import {useNavigation} from '@react-navigation/native';
import {type Dispatch, type SetStateAction, useId, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch} from '@/store/hooks';
import {readForUpdate} from '@/store/operations/newestRecord';
import type {Employee} from '@/store/state/namespace';

import {saveEmployee} from '../../operations/saveEmployee';
import type {RoleChoice} from './RolePicker';

/**
 * Opens the role picker, and saves the chosen role. Other managers may change the employee at the same time, so the
 * record is reloaded before the choice, and after a choice that changes nothing.
 */
export function useRoleChoice(employee: Employee, setEmployee: Dispatch<SetStateAction<Employee>>) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const formId = useId();
  const [isOpen, setIsOpen] = useState(false);

  const [open, isOpening] = useOneAtATime(async () => {
    const [newest] = await execPromise(dispatch(readForUpdate(actionsNamespace.readEmployee(employee.userId))));
    if (!newest || !navigation.isFocused()) return;
    setEmployee(newest);
    setIsOpen(true);
  });
  /** Drops the response if the user has saved a change by then. */
  const reloadEmployee = async () => {
    const [newest] = await execPromise(dispatch(actionsNamespace.readEmployee(employee.userId)));
    if (newest) setEmployee(current => (current === employee ? newest : current));
  };
  const [saveRole, isSaving] = useOneAtATime(async (role: RoleChoice) => {
    const toRequest = (record: Employee) => ({roleId: record.role?.id});
    const [savedFields] = await execPromise(
      dispatch(saveEmployee({formId, opened: employee, edited: {roleId: role.id}, toRequest})),
    );
    // The response may lack the role.
    if (savedFields) setEmployee(current => ({...current, role, roleName: role.name, ...savedFields}));
    else void reloadEmployee();
  });
  const selectRole = (role?: RoleChoice) => {
    setIsOpen(false);
    if (role) saveRole(role);
    else void reloadEmployee();
  };

  return {open, isOpening, isOpen, selectRole, isSaving};
}
