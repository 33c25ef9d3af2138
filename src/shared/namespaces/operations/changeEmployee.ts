import {execPromise} from '@/base/execPromise';
import {withinTime} from '@/base/withinTime';
import {type Employee, eventEmployeeList} from '@/store/state/namespace';
import type {AppThunk, RootState} from '@/store/types';
import {showStaffFailure} from './showStaffFailure';

// Helpers for changes of an employee in the current namespace.

export const selectNamespaceId = (state: RootState) => state.namespace.namespaceList.current?.id;

export function requireNamespaceId(state: RootState): string {
  const id = selectNamespaceId(state);
  if (!id) throw new Error('Namespace id not found');
  return id;
}

/** Sends a change. If that fails, an alert says why, and the caller gets the failure, too. */
export const alertIfItFails =
  <Response>(send: () => Promise<Response>): AppThunk<Promise<Response>> =>
  async dispatch => {
    try {
      return await send();
    } catch (failure) {
      dispatch(showStaffFailure(failure, 'changing'));
      throw failure;
    }
  };

/**
 * Updates the list after a change, unless staff have gone on to another namespace. A reload isn't enough: it may fail,
 * or the user may have lost the permission.
 */
export const updateEmployees =
  (namespaceId: string, change: (employees: Employee[]) => Employee[]): AppThunk =>
  (dispatch, getState) => {
    if (selectNamespaceId(getState()) !== namespaceId) return;
    const {value} = getState().namespace.employeeList;
    dispatch(eventEmployeeList.setEmployees({...value, data: change(value.data)}));
  };

export const updateEmployee = (namespaceId: string, userId: number, update: (employee: Employee) => Employee) =>
  updateEmployees(namespaceId, employees =>
    employees.map(employee => (employee.userId === userId ? update(employee) : employee)),
  );

/** How long a change waits for the employee's earlier change, whose response may be lost. */
const MAX_WAIT_MS = 25_000;

/** The newest change of each employee, by user id. */
const newestChanges = new Map<number, Promise<unknown>>();

/**
 * Sends a change when the employee's earlier change has ended, even if that has failed. Otherwise the earlier change
 * could reach the server later, and undo the new one.
 */
export function sendAfterEarlierChange<Response>(userId: number, send: () => Promise<Response>): Promise<Response> {
  const earlierChange = newestChanges.get(userId) ?? Promise.resolve();
  const change = execPromise(withinTime(earlierChange, MAX_WAIT_MS, 'No answer')).then(send);
  newestChanges.set(userId, change);
  return change;
}
