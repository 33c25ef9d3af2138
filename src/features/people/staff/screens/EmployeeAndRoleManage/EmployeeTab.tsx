/*
 * Shows open invitations and employees as one list that loads page by page. `loadMore` and `rows`
 * follow the same order, invitations first, and must be changed together. The rows come from the
 * store, so a loaded page appears once its operation has updated the state there. The add button
 * floats over a filled list, while an empty one has its own button in `EmptyStaffList`.
 */
import {useMemo} from 'react';
import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {FlatList} from '@/ui/FlatList';
import {Space} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';

import {AddButton} from '../../components/AddButton';
import {EmptyStaffList, type StaffLoad} from '../../components/EmptyStaffList';
import {useMayInCurrentNamespace} from '../../permission';
import {EmployeeItem} from './EmployeeItem';
import {NamespaceRow} from './NamespaceRow';
import {isTPendingEmployee, type StaffRecord} from './staffRecords';
import {useSelectEmployee} from './useSelectEmployee';

/** Loads the next invitations. Once all are loaded, the next employees. */
const loadMore = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  // Read from the store at the time of the call, so the choice between the two lists rests on the
  // latest page state.
  const {namespaceList, pendingEmployee} = getState().namespace;
  const id = namespaceList.current?.id;
  if (!id) return;
  const {loadMorePendingEmployees, loadMoreEmployees} = actionsNamespace;
  if (pendingEmployee.value.nextPage) await dispatch(loadMorePendingEmployees(id));
  else await dispatch(loadMoreEmployees(id));
};

/**
 * The prefix keeps keys unique, as an invitation and an employee may share a number: 7 gives
 * "invitation 7" for one and "7" for the other.
 */
const keyOf = (item: StaffRecord) => (isTPendingEmployee(item) ? `invitation ${item.id}` : String(item.userId));

const addEmployee = () => navigate('addEmployee');

/** The open invitations and the employees of a group of shops. */
export function EmployeeTab(loadState: StaffLoad) {
  const dispatch = useAppDispatch();
  const employees = useAppSelector(state => state.namespace.employeeList);
  const invitations = useAppSelector(state => state.namespace.pendingEmployee);
  const mayInvite = useMayInCurrentNamespace('EMPLOYEE_EMPLOYEE');
  const onSelectEmployee = useSelectEmployee();

  // Employees follow once all invitations are loaded, as in `loadMore`.
  const rows = useMemo<StaffRecord[]>(() => {
    const {data, nextPage} = invitations.value;
    // Employees shown too early would be pushed down by each further page of invitations. With 20
    // invitations loaded and more to come, there are 20 rows. Once all 35 are there, 10 loaded
    // employees make it 45.
    return nextPage ? data : [...data, ...employees.value.data];
  }, [invitations.value, employees.value]);
  // Without rows, `EmptyStaffList` has the retry button.
  const firstPage = rows.length > 0 ? loadState : undefined;
  const nextPageProps = useNextPageProps(rows, () => dispatch(loadMore()), firstPage);

  return (
    <>
      <NamespaceRow />
      <FlatList
        contentContainerStyle={styles.list}
        data={rows}
        keyExtractor={keyOf}
        ListEmptyComponent={
          <EmptyStaffList
            {...loadState}
            button={t('employee.account.add')}
            mayAdd={mayInvite}
            onPress={addEmployee}
            testID="employee_addFirst"
            text={t('employee.account.noAccount')}
          />
        }
        renderItem={({item}) => <EmployeeItem item={item} onPress={onSelectEmployee} />}
        {...nextPageProps}
      />
      {rows.length > 0 && mayInvite && (
        <AddButton onPress={addEmployee} testID="employee_add" text={t('employee.account.add')} />
      )}
    </>
  );
}

/**
 * `flexGrow` lets the content fill the height of the list even without rows, which gives the empty
 * state the whole area.
 */
const styles = StyleSheet.create({list: {flexGrow: 1, paddingHorizontal: Space.S16}});
