/*
 * Shows the role form: a name, groups of permissions that can be expanded, and buttons to save or
 * delete. The outer component decides whether a form can be shown at all. The form then copies the
 * role into the store, where the name field and the permission rows read and change it. Saving
 * reads the same state, and the form clears it when it closes. A comparison with the opened role
 * decides whether the back guard is enabled.
 */
import {useEffect, useId, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import type {Screen} from '@/base/screen';
import {isRecord} from '@/base/shape';
import {useLoad} from '@/base/useLoad';
import {useOneAtATime} from '@/base/useOneAtATime';
import type {RoleFragment} from '@/services/graphql/types.generated';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Saving} from '@/ui/Saving';
import {SectionList} from '@/ui/SectionList';
import {Column, Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import {LeaveScreen} from '../../components/LeaveScreen';
import {ToStaffList} from '../../components/ToStaffList';
import {actionsPermissionGroup} from '../../operations/permissionGroup';
import {actionsCreateRole} from '../../state/createRolePage';
import {isSystemRole} from '../../systemRole';
import {RoleFooter} from './RoleFooter';
import {RoleName} from './RoleName';
import {RoleItem, RoleSectionItem} from './RoleSectionItem';
import {saveRole, toSortedText} from './saveRole';
import {mapPermissionGroupToSectionData} from './sections';

const {setCreateRolePage, resetCreateRolePage} = actionsCreateRole;

type Params = {selectedRole?: RoleFragment};

/** Creates a role, or edits one of the group's own roles. The platform's default roles are read-only. */
const RoleCreate: Screen<Params | undefined> = ({route: {params = {}}}) => {
  // Opened without params, the screen gets an empty object, so no role is selected and the form
  // creates one.
  const {selectedRole} = params;
  const hasNamespace = useAppSelector(state => state.namespace.namespaceList.current !== undefined);
  // Keeps the answer from the first render. If the current group changes in the store later, an
  // open form isn't swapped for the staff list, which would lose the user's input.
  const [hadNamespaceAtOpening] = useState(hasNamespace);
  // The declared type says nothing about the value at run time. The form reads fields of the role,
  // so anything that isn't a record has to stop here.
  if (selectedRole !== undefined && !isRecord(selectedRole)) return <LeaveScreen />;
  return hadNamespaceAtOpening ? <Form selectedRole={selectedRole} /> : <ToStaffList />;
};

export default RoleCreate;

function Form({selectedRole}: Params) {
  const dispatch = useAppDispatch();
  const form = useAppSelector(state => state.ui.createRolePage);
  const groups = useAppSelector(state => state.permissionGroup.value);
  // Stays the same while this form is mounted, so a second try to save carries the same id as the
  // first. `saveRole` hands it to the helpers that create or merge the record.
  const formId = useId();
  const guard = useRef<BackGuardHandle>(null);
  // Looks up the guard only when called, and does nothing if the guard isn't mounted.
  const leave = () => guard.current?.back();
  const [onSubmit, isSaving] = useOneAtATime(() => dispatch(saveRole(formId, leave)));

  const [loadGroups, hasFailed] = useLoad(() => dispatch(actionsPermissionGroup.getAllPermissions()));

  // Opens with the section whose id is 0 expanded. For a new role nothing is copied, so the form
  // relies on the state having been reset before.
  useEffect(() => {
    if (selectedRole) {
      const {name, permissions} = selectedRole;
      const isDefaultRole = isSystemRole(selectedRole);
      dispatch(setCreateRolePage({selectedRole, name, permissions, isDefaultRole, toggleExpandGroup: [0]}));
    }
    // Runs on closing and also before another role is copied in. Without it, the next form would
    // start with this one's name, ticks and errors.
    return () => void dispatch(resetCreateRolePage());
  }, [dispatch, selectedRole]);

  // Compares with the role in the store, not with the param. In the first render the param is
  // already there but the form isn't filled yet, so it would look changed. A new role is compared
  // with an empty name and no permissions.
  const {name = '', permissions = []} = form.selectedRole ?? {};
  // The order of ticking doesn't matter: B, A and A, B both become "A,B". Unticking a permission
  // and ticking it again therefore leaves the form unchanged.
  const isChanged = form.name !== name || toSortedText(form.permissions) !== toSortedText(permissions);
  const {toggleExpandGroup: openGroups} = form;
  const sections = mapPermissionGroupToSectionData(groups, openGroups);
  return (
    <CustomSafeAreaView style={styles.page} testID="roleCreate">
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      <Saving visible={isSaving} />
      <SectionList
        contentContainerStyle={styles.list}
        // Enough for all headings and an open group.
        initialNumToRender={40}
        keyboardShouldPersistTaps="handled"
        keyExtractor={({code}) => code}
        ListEmptyComponent={<WaitingPage hasFailed={hasFailed} retry={loadGroups} />}
        ListFooterComponent={
          form.selectedRole && !form.isDefaultRole ? <RoleFooter id={form.selectedRole.id} leave={leave} /> : null
        }
        ListHeaderComponent={<RoleName />}
        renderItem={({item}) => <RoleItem item={item} />}
        renderSectionFooter={() => <View style={styles.rule} />}
        renderSectionHeader={({section}) => <RoleSectionItem section={section} />}
        sections={sections}
        stickySectionHeadersEnabled
      />
      {!form.isDefaultRole && <ButtonBar onPress={onSubmit} testID="roleCreate_save" />}
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  list: {...Column.Form, paddingHorizontal: Space.S16},
  rule: {height: StyleSheet.hairlineWidth, backgroundColor: Gray[150]},
});
