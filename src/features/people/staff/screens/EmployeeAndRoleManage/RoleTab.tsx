/*
 * Lists the roles in the store, and opens the role form for a new or an existing one. One
 * permission decides whether rows can be pressed and whether roles can be added. The load state
 * comes in through the props and goes on to the placeholder for an empty list, so this tab loads
 * nothing itself.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import type {RoleFragment} from '@/services/graphql/types.generated';
import {mapEmployeeRole} from '@/shared/namespaces/role';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {FlatList} from '@/ui/FlatList';
import {Icon} from '@/ui/Icon';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import {AddButton} from '../../components/AddButton';
import {EmptyStaffList, type StaffLoad} from '../../components/EmptyStaffList';
import {useMayInCurrentNamespace} from '../../permission';
import {isSystemRole} from '../../systemRole';

/**
 * Passes no role, which makes the form start empty and create one. It needs nothing from the
 * component, so it can stay outside and keep its identity between renders.
 */
const onRoleCreate = () => navigate('roleCreate');

export function RoleTab(loadState: StaffLoad) {
  const roles = useAppSelector(state => state.namespace.roleList.value.data);
  // Only decides what the tab offers. Saving a role checks the same permission again, since it may
  // have changed by then.
  const mayManage = useMayInCurrentNamespace('EMPLOYEE_PERMISSION_MANAGEMENT');
  // The add button and the placeholder's button exclude each other: with no roles only the
  // placeholder can offer creation, and from the first role on only the button below the list
  // does.
  return (
    <>
      <FlatList
        contentContainerStyle={styles.list}
        data={roles}
        keyExtractor={({id}) => id}
        ListEmptyComponent={
          <EmptyStaffList
            {...loadState}
            button={t('role.createRole')}
            mayAdd={mayManage}
            onPress={onRoleCreate}
            testID="role_createFirst"
            text={t('role.emptyRole')}
          />
        }
        renderItem={({item}) => <RoleItem isEditable={mayManage} item={item} />}
      />
      {roles.length > 0 && mayManage && (
        <AddButton onPress={onRoleCreate} testID="role_create" text={t('role.createRole')} />
      )}
    </>
  );
}

/**
 * A system role has no pencil, but can still be opened by a user who may manage roles: the form
 * then shows its permissions read-only. Without that permission the row is disabled and has no
 * arrow.
 */
const RoleItem = ({item, isEditable}: {item: RoleFragment; isEditable: boolean}) => (
  <TouchableOpacity
    disabled={!isEditable}
    onPress={() => navigate('roleCreate', {selectedRole: item})}
    style={styles.row}
    testID={`role_${item.id}`}
  >
    <View style={styles.name}>
      <AppText fontSize="S16" fontWeight="Medium" style={styles.text}>
        {mapEmployeeRole(item.name)}
      </AppText>
      {isEditable && !isSystemRole(item) && <Icon name="Pencil" width={16} height={16} color={Gray[500]} />}
    </View>
    <AppText color={Gray[550]}>{t('role.account', {value: item.numberOfEmployeeAssigned})}</AppText>
    {isEditable && <RightArrow />}
  </TouchableOpacity>
);

/**
 * `flexGrow` lets the content fill the list's height even when there are no rows, which gives the
 * placeholder the whole space.
 */
const styles = StyleSheet.create({
  list: {flexGrow: 1, paddingHorizontal: Space.S16},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 56,
    paddingVertical: Space.S8,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Gray[100],
  },
  name: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  text: {flexShrink: 1},
});
