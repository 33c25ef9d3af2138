/*
 * Offers the loaded roles in a drop-down and stores the picked one in the add-employee slice. The
 * slice holds the whole role object, since this section needs its name for the label and
 * toInvitation its id. A role is required: validateForm sets the error that appears here, and
 * picking a role writes a new field without it.
 */
import {StyleSheet, View} from 'react-native';

import {useToggle} from '@/base/useToggle';
import {t} from '@/i18n/i18n';
import {mapEmployeeRole} from '@/shared/namespaces/role';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppIcon} from '@/ui/AppIcon';
import {AppText} from '@/ui/AppText';
import {DropDown} from '@/ui/DropDown';
import {useFormError} from '@/ui/FormErrors';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';

import {NoRoles} from '../../components/NoRoles';
import {RolePermissionImageModal} from '../../components/RolePermissionImageModal';
import {actionsAddEmployePage} from '../../state/addEmployeePage';

/** The role of the new employee. */
export function RoleSection() {
  const dispatch = useAppDispatch();
  const {value, errorMessage} = useAppSelector(state => state.ui.addEmployeePage.role);
  // If this list is empty, NoRoles takes the place of the drop-down. With no role in the slice,
  // validateForm reports a missing role, and the save stops.
  const roles = useAppSelector(state => state.namespace.roleList.value.data);
  const [isExplaining, toggle] = useToggle();
  // useFormError is a hook called inside the JSX, so it must stay on this outer view, which is
  // rendered with or without roles. In one of the branches below, it would run in some renders
  // only, which breaks React's rules for hooks.
  return (
    // Registers itself, since `NoRoles` doesn't show the error.
    <View ref={useFormError(Boolean(errorMessage))} style={styles.section}>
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
            callback: () => dispatch(actionsAddEmployePage.setAddEmployeePage({role: {value: role}})),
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
  section: {gap: Space.S4},
  explanation: {flexDirection: 'row', alignItems: 'center'},
  info: {padding: Space.S12, margin: -Space.S4},
});
