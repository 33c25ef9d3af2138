/*
 * Shows one employee with sections for contact details, role, branches and logins, and lets users
 * edit or remove the person. `EditEmployee` checks the route parameter, then hands the record to
 * `Editor`, which keeps its own copy in state. The sections draw name, contact details and role
 * from that copy. The detail screen changes it through `onUpdate`, and `useRoleChoice` through
 * `setEmployee`. Branches are kept apart in `useBranchChoice`, so saving them leaves the copy
 * alone. Permissions decide which sections get an edit link.
 */
import type {NavigationProp, ParamListBase} from '@react-navigation/native';
import {useLayoutEffect, useState} from 'react';
import {StyleSheet} from 'react-native';

import {goBack, navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {isRecord} from '@/base/shape';
import {t} from '@/i18n/i18n';
import {mapEmployeeRole} from '@/shared/namespaces/role';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {Employee} from '@/store/state/namespace';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {BackArrow} from '@/ui/BackArrow';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {Saving} from '@/ui/Saving';
import {ScrollView} from '@/ui/ScrollView';
import {Spinner} from '@/ui/Spinner';
import {Column, Gray, Space} from '@/ui/tokens';

import {withAllBranches} from '../../branches';
import {BranchNames} from '../../components/BranchNames';
import {EmployeeSelectBranch} from '../../components/EmployeeSelectBranch';
import {LeaveScreen} from '../../components/LeaveScreen';
import {useMayInCurrentNamespace} from '../../permission';
import {actionsEditEmployeePage} from '../../state/editEmployeePage';
import {LoginMethods} from './LoginMethods';
import {RolePicker} from './RolePicker';
import {Section} from './Section';
import {useBranchChoice} from './useBranchChoice';
import {useRemoval} from './useRemoval';
import {useRoleChoice} from './useRoleChoice';

type Params = {title?: string; employeeDetail?: Employee} | undefined;
type EditorProps = {listedEmployee: Employee; navigation: NavigationProp<ParamListBase>};

/**
 * After users have taken away their own permission to manage employees, the back button opens their home, or the list
 * of shops if none is open.
 */
function useHeaderBack(navigation: EditorProps['navigation'], mayManage: boolean) {
  const home = useRestaurant() ? 'homepage' : 'chainRestaurant';
  // A layout effect sets the button before the screen is painted, so the header doesn't flash a
  // different one. It runs again when the permission or the target changes, since `onPress` holds
  // the values from the render that created it.
  useLayoutEffect(() => {
    const onPress = mayManage ? goBack : () => navigate(home);
    navigation.setOptions({headerLeft: () => <BackArrow onPress={onPress} />});
  }, [navigation, mayManage, home]);
}

const EditEmployee: Screen<Params> = ({navigation, route}) => {
  const employeeDetail = route.params?.employeeDetail;
  // The type of the parameter isn't enforced at run time, so it is checked here. The check has to
  // stay outside `Editor`, whose hooks need a record from their first render on.
  return isRecord(employeeDetail) ? (
    <Editor listedEmployee={employeeDetail} navigation={navigation} />
  ) : (
    <LeaveScreen />
  );
};

export default EditEmployee;

/** `listedEmployee`: the record from the staff list. Other managers may have changed the employee since. */
function Editor({listedEmployee, navigation}: EditorProps) {
  const dispatch = useAppDispatch();
  // `listedEmployee` only gives the first value. A later change of that prop doesn't reach this
  // state, so newer data has to come through `setEmployee`.
  const [employee, setEmployee] = useState(listedEmployee);
  const roles = useAppSelector(state => state.namespace.roleList.value.data);
  // Two permissions split the screen. `mayManage` covers the contact details and the removal,
  // `mayGrant` the role and the branches. A user with only one of them sees edit links for that
  // part alone.
  const mayManage = useMayInCurrentNamespace('EMPLOYEE_EMPLOYEE');
  const mayGrant = useMayInCurrentNamespace('EMPLOYEE_PERMISSION_MANAGEMENT');
  const [isChoosingBranches, setIsChoosingBranches] = useState(false);
  // The callback runs only after a complete save, so a failed one doesn't close the sheet.
  const branchChoice = useBranchChoice(listedEmployee, () => setIsChoosingBranches(false));
  const roleChoice = useRoleChoice(employee, setEmployee);
  const [askToRemove, isRemoving] = useRemoval(listedEmployee.userId);
  useHeaderBack(navigation, mayManage);

  // Merges into the record as it is when the save returns, not as it was when the detail screen
  // opened. With a current name "Ann" and role "Cashier", a saved name "Anna" changes the name and
  // keeps the role.
  const onUpdate = (saved: Partial<Employee>) => setEmployee(current => ({...current, ...saved}));
  const onEditDetail = () => {
    const {name, phone, email} = employee;
    // Uses the same fallbacks as `detailsOf` on the detail screen. If they differed, a missing
    // phone number would count as an edit as soon as that screen opens.
    const fields = {name: {value: name}, phone: {value: phone ?? ''}, email: {value: email ?? ''}};
    // The form must be filled before the navigation. The detail screen reads its fields from the
    // store, and would otherwise show whatever was there before.
    dispatch(actionsEditEmployeePage.setEditEmployeePage(fields));
    // Passes the present copy, not `listedEmployee`, because the detail screen compares the form
    // with it and saves against it.
    navigate('editEmployeeDetail', {employeeDetail: employee, onUpdate});
  };

  return (
    <CustomSafeAreaView style={styles.page} testID="editEmployee">
      <ScrollView contentContainerStyle={styles.content}>
        <Section
          onEdit={mayManage ? onEditDetail : undefined}
          testID="editEmployee_detail"
          title={t('editEmployee.name')}
        >
          <AppText>{employee.name}</AppText>
          <AppText>{employee.phone}</AppText>
          <AppText>{employee.email}</AppText>
        </Section>
        <Section
          onEdit={mayGrant ? roleChoice.open : undefined}
          testID="editEmployee_role"
          title={t('editEmployee.role')}
        >
          <AppText>{mapEmployeeRole(employee.roleName)}</AppText>
        </Section>
        {branchChoice.allBranches.length > 1 && (
          <Section
            onEdit={mayGrant ? () => setIsChoosingBranches(true) : undefined}
            testID="editEmployee_branches"
            title={t('editEmployee.branchList')}
          >
            <BranchNames chosen={branchChoice.assigned} hasAll={branchChoice.hasAll} />
          </Section>
        )}
        <LoginMethods employee={employee} />
        <AppButton
          alignLeft
          disabled={!mayManage}
          mode="flat"
          onPress={askToRemove}
          size="medium"
          startIcon={<Icon name="Bin" width={24} height={24} color={Gray[700]} />}
          testID="editEmployee_remove"
          text={t('editEmployee.removeEmployee')}
        />
      </ScrollView>
      <RolePicker
        currentRole={employee.role}
        data={roles}
        onConfirm={roleChoice.selectRole}
        visible={roleChoice.isOpen}
      />
      <EmployeeSelectBranch
        branch={withAllBranches(branchChoice.allBranches)}
        isSaving={branchChoice.isSaving}
        onDismiss={() => setIsChoosingBranches(false)}
        onSubmit={branchChoice.save}
        selectBranch={branchChoice.checkedRowIds}
        visible={isChoosingBranches}
      />
      <Spinner visible={roleChoice.isOpening} />
      <Saving visible={roleChoice.isSaving || branchChoice.isSaving || isRemoving} />
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {...Column.Form, gap: Space.S16, padding: Space.S16},
});
