import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {type ScrollView, StyleSheet, View} from 'react-native';

import {useToggle} from '@/base/useToggle';
import {t} from '@/i18n/i18n';
import {mapEmployeeRole} from '@/shared/namespaces/role';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {AppIcon} from '@/ui/AppIcon';
import {AppText} from '@/ui/AppText';
import {animateNextLayout} from '@/ui/animation';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {DropDown} from '@/ui/DropDown';
import {FormPage} from '@/ui/FormPage';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {Saving} from '@/ui/Saving';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

import {ALL_BRANCHES, type BranchEntry, withAllBranches} from '../../branches';
import {AccessibleBox} from '../../components/AccessibleBox';
import {EmployeeLoginMethod} from '../../components/EmployeeLoginMethod';
import {NoRoles} from '../../components/NoRoles';
import {RolePermissionImageModal} from '../../components/RolePermissionImageModal';
import {ToStaffList} from '../../components/ToStaffList';
import {actionsAddEmployePage} from '../../state/addEmployeePage';
import {BranchSection} from './BranchSection';
import type {FieldName} from './invitation';
import {useInvite} from './useInvite';

const {setAddEmployeePage, resetAddEmployePage} = actionsAddEmployePage;

/**
 * Scrolls to the part of the form with a certain field, since its error may be out of sight. Attach `refFor(fields)` to
 * each part.
 */
function useScrollToField() {
  const page = useRef<ScrollView>(null);
  const form = useRef<View>(null);
  const parts = useRef<Partial<Record<FieldName, View | null>>>({});
  const refFor =
    (...fields: FieldName[]) =>
    (part: View | null) => {
      for (const field of fields) parts.current[field] = part;
    };
  const scrollToField = (field: FieldName) => {
    if (form.current) parts.current[field]?.measureLayout(form.current, (_x, y) => page.current?.scrollTo({y}));
  };
  return {page, form, refFor, scrollToField};
}

const chooseAllUnlessPicked =
  (choices: BranchEntry[]): AppThunk =>
  (dispatch, getState) => {
    const chosenIds = getState().ui.addEmployeePage.businessIds.value.map(({id}) => id);
    const hadAll = chosenIds.includes(ALL_BRANCHES);
    const hasChosenAny = choices.some(({id}) => chosenIds.includes(id));
    if (hadAll || !hasChosenAny) dispatch(setAddEmployeePage({businessIds: {value: choices}}));
  };

/** Adds an employee, by an invitation or only with a PIN for the point-of-sale terminals. */
export default function AddEmployee() {
  const hasNamespace = useAppSelector(state => state.namespace.namespaceList.current !== undefined);
  // The user may choose a group of shops while this screen is closing.
  const [hadNamespaceAtOpening] = useState(hasNamespace);
  return hadNamespaceAtOpening ? <Form /> : <ToStaffList />;
}

function Form() {
  const dispatch = useAppDispatch();
  const {name, phone, email, userPhone, userEmail, pin, role} = useAppSelector(state => state.ui.addEmployeePage);
  const isChanged = [name, phone, email, userPhone, userEmail, pin, role].some(({value}) => value);
  const businesses = useAppSelector(state => state.namespace.businessList.value.data);
  const guard = useRef<BackGuardHandle>(null);
  const {page, form, refFor, scrollToField} = useScrollToField();
  const [onSubmit, isSaving] = useInvite(scrollToField, () => guard.current?.back());

  useEffect(() => {
    // A late response may have filled the form again after it was last closed.
    dispatch(resetAddEmployePage());
    return () => void dispatch(resetAddEmployePage());
  }, [dispatch]);
  const updateBranches = useEffectEvent(() => void dispatch(chooseAllUnlessPicked(withAllBranches(businesses))));
  // Changes if a staff list on top of this form reloads the shops. Shops that the user has picked stay chosen.
  const businessesKey = businesses.map(({id}) => id).join();
  useEffect(() => updateBranches(), [businessesKey]);

  return (
    <FormPage ref={page} onPress={onSubmit} testID="addEmployee_save">
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      <View ref={form} style={styles.form}>
        <View ref={refFor('name', 'phone', 'email')}>
          <FormTextField
            $errorMessage={name.errorMessage}
            $label={t('addEmployee.name')}
            onChangeText={value => dispatch(setAddEmployeePage({name: {value}}))}
            testID="addEmployee_name"
            value={name.value}
          />
          <Details />
        </View>
        <View ref={refFor('role')}>
          <RoleSection />
        </View>
        <AccessibleBox key={businessesKey} />
        <BranchSection />
        <View ref={refFor('userPhone', 'userEmail', 'pin')} style={styles.form}>
          <EmployeeLoginMethod />
        </View>
      </View>
      <Saving visible={isSaving} />
    </FormPage>
  );
}

/** The optional contact details of the employee. */
function Details() {
  const dispatch = useAppDispatch();
  const phone = useAppSelector(state => state.ui.addEmployeePage.phone);
  const email = useAppSelector(state => state.ui.addEmployeePage.email);
  const [isOpen, setIsOpen] = useState(false);
  // Otherwise, the user wouldn't see the errors that prevent saving.
  if (!isOpen && (phone.errorMessage || email.errorMessage)) setIsOpen(true);
  const toggle = () => {
    animateNextLayout();
    setIsOpen(!isOpen);
  };
  return (
    <View style={styles.section}>
      <TouchableOpacity aria-expanded={isOpen} onPress={toggle} style={styles.toggle} testID="addEmployeeOther">
        <AppText color={Orange[600]} fontWeight="Medium">
          {t('addEmployee.otherDetail')}
        </AppText>
        <Icon name={isOpen ? 'UpArrow' : 'DownArrow'} width={16} height={16} color={Orange[600]} />
      </TouchableOpacity>
      {isOpen && (
        <>
          <FormTextField
            $errorMessage={phone.errorMessage}
            $label={t('addEmployee.telephone')}
            inputMode="tel"
            onChangeText={value => dispatch(setAddEmployeePage({phone: {value}}))}
            testID="addEmployee_phone"
            value={phone.value}
          />
          <FormTextField
            $errorMessage={email.errorMessage}
            $label={t('addEmployee.email')}
            autoCapitalize="none"
            inputMode="email"
            onChangeText={value => dispatch(setAddEmployeePage({email: {value}}))}
            testID="addEmployee_email"
            value={email.value}
          />
        </>
      )}
    </View>
  );
}

function RoleSection() {
  const dispatch = useAppDispatch();
  const {value, errorMessage} = useAppSelector(state => state.ui.addEmployeePage.role);
  const roles = useAppSelector(state => state.namespace.roleList.value.data);
  const [isExplaining, toggle] = useToggle();
  return (
    <View style={styles.section}>
      <AppText fontSize="S16" fontWeight="Bold" role="heading">
        {t('addEmployee.role')}
      </AppText>
      <View style={styles.explanation}>
        <AppText color={Gray[550]}>{t('addEmployee.permission')}</AppText>
        <AppIcon
          accessibilityLabel={t('addEmployee.permission')}
          icon={<Icon name="InfoCircle" width={20} height={20} color={Gray[550]} />}
          onPress={toggle}
          style={styles.info}
          testID="addEmployee_explainRoles"
        />
      </View>
      {roles.length > 0 ? (
        <DropDown
          data={roles.map(role => ({
            label: mapEmployeeRole(role.name),
            callback: () => dispatch(setAddEmployeePage({role: {value: role}})),
          }))}
          errorMessage={errorMessage}
          hideRadio
          init={t('addEmployee.selectRole')}
          testID="addEmployee_role"
          title={t('addEmployee.selectRole')}
          value={mapEmployeeRole(value?.name)}
        />
      ) : (
        <NoRoles />
      )}
      {isExplaining && <RolePermissionImageModal close={toggle} />}
    </View>
  );
}

const styles = StyleSheet.create({
  form: {gap: Space.S24},
  section: {gap: Space.S4},
  toggle: {flexDirection: 'row', alignItems: 'center', gap: Space.S4, minHeight: 44},
  explanation: {flexDirection: 'row', alignItems: 'center'},
  info: {padding: Space.S12, margin: -Space.S4},
});
