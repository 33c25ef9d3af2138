import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {useToggle} from '@/base/useToggle';
import {t} from '@/i18n/i18n';
import {mapEmployeeRole} from '@/shared/namespaces/role';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppIcon} from '@/ui/AppIcon';
import {AppText} from '@/ui/AppText';
import {animateNextLayout} from '@/ui/animation';
import {DropDown} from '@/ui/DropDown';
import {FormPage} from '@/ui/FormPage';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {Spinner} from '@/ui/Spinner';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

import {branchChoices} from '../../branches';
import {AccessibleBox} from '../../components/AccessibleBox';
import {EmployeeLoginMethod} from '../../components/EmployeeLoginMethod';
import {RolePermissionImageModal} from '../../components/RolePermissionImageModal';
import {actionsAddEmployePage} from '../../state/addEmployeePage';
import {BranchSection} from './BranchSection';
import {useInvite} from './useInvite';

const {setAddEmployeePage, resetAddEmployePage} = actionsAddEmployePage;

/** Adds somebody to the staff, by an invitation or with a PIN for the point-of-sale terminals. */
export default function AddEmployee() {
  const dispatch = useAppDispatch();
  const name = useAppSelector(state => state.ui.addEmployeePage.name);
  const businesses = useAppSelector(state => state.namespace.businessList.value.data);
  const [onSubmit, isSaving] = useInvite();

  useEffect(() => {
    // An answer that came after the last form was closed may have left something.
    dispatch(resetAddEmployePage());
    return () => void dispatch(resetAddEmployePage());
  }, [dispatch]);
  useEffect(() => {
    dispatch(setAddEmployeePage({businessIds: {value: branchChoices(businesses)}}));
  }, [dispatch, businesses]);

  return (
    <FormPage onPress={onSubmit} testID="addEmployee_save">
      <View>
        <FormTextField
          $errorMessage={name.errorMessage}
          $label={t('addEmployee.name')}
          onChangeText={value => dispatch(setAddEmployeePage({name: {value}}))}
          testID="addEmployee_name"
          value={name.value}
        />
        <Details />
      </View>
      <RoleSection />
      <AccessibleBox />
      <BranchSection />
      <EmployeeLoginMethod />
      <Spinner visible={isSaving} />
    </FormPage>
  );
}

/** How to reach the employee, for those who want to note it. */
function Details() {
  const dispatch = useAppDispatch();
  const phone = useAppSelector(state => state.ui.addEmployeePage.phone);
  const email = useAppSelector(state => state.ui.addEmployeePage.email);
  const [isOpen, toggle] = useToggle({sideEffect: animateNextLayout});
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
      {isExplaining && <RolePermissionImageModal close={toggle} />}
    </View>
  );
}

const styles = StyleSheet.create({
  section: {gap: Space.S4},
  toggle: {flexDirection: 'row', alignItems: 'center', gap: Space.S4, minHeight: 44},
  explanation: {flexDirection: 'row', alignItems: 'center'},
  info: {padding: Space.S12, margin: -Space.S4},
});
