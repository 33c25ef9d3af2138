import {useEffect, useId, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {isRecord} from '@/base/shape';
import {useLoad} from '@/base/useLoad';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import type {RoleFragment} from '@/services/graphql/types.generated';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {mapEmployeeRole} from '@/shared/namespaces/role';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {saveMergedChanges} from '@/store/operations/newestRecord';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FormTextField} from '@/ui/FormTextField';
import {Saving} from '@/ui/Saving';
import {SectionList} from '@/ui/SectionList';
import {Column, Gray, Red, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import {LeaveScreen} from '../../components/LeaveScreen';
import {ToStaffList} from '../../components/ToStaffList';
import {actionsPermissionGroup} from '../../operations/permissionGroup';
import {mayInCurrentNamespace} from '../../permission';
import {actionsCreateRole} from '../../state/createRolePage';
import {isSystemRole} from '../../systemRole';
import {RoleFooter} from './RoleFooter';
import {RoleItem, RoleSectionItem} from './RoleSectionItem';
import {mapPermissionGroupToSectionData, type PermissionItem, type RoleSection} from './sections';

const {setCreateRolePage, resetCreateRolePage} = actionsCreateRole;

const toSortedText = (permissions: readonly string[]) => [...permissions].sort().join();

/** Returns true if the role has a name and permissions. Otherwise shows errors. */
const validate = (): AppThunk<boolean> => (dispatch, getState) => {
  const {name, permissions} = getState().ui.createRolePage;
  const errorMessage = {
    name: name.trim() ? '' : t('role.requiredName'),
    permissions: permissions.length > 0 ? '' : t('role.requiredPermission'),
  };
  dispatch(setCreateRolePage({errorMessage}));
  return !errorMessage.name && !errorMessage.permissions;
};

/** Reloads the roles, unless the user has chosen another group of shops by now. */
const reloadRoles =
  (namespaceId: string): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) =>
    getState().namespace.namespaceList.current?.id === namespaceId && dispatch(actionsNamespace.getRoles(namespaceId));

/** Changes a role, but keeps what other managers have changed since the form opened. */
const changeRole = (
  formId: string,
  opened: RoleFragment,
  namespaceId: string,
  edited: Pick<RoleFragment, 'name' | 'permissions'>,
) =>
  saveMergedChanges({
    formId,
    read: actionsNamespace.readRole(namespaceId, opened.id),
    opened,
    edited,
    toRequest: ({name, permissions}) => ({name, permissions}),
    send: role => actionsNamespace.updateRole({role: {...role, namespaceId, id: opened.id}}),
    reload: () => reloadRoles(namespaceId),
  });

/** Creates a role. If an earlier try has created it, but its response got lost, changes that role instead. */
const createRole = (formId: string, namespaceId: string, role: Pick<RoleFragment, 'name' | 'permissions'>) => {
  // Isn't sent, only compared with the roles on the server.
  const toComparable = ({name, permissions}: typeof role) => ({
    namespaceId,
    name,
    permissions: toSortedText(permissions),
  });
  return createRecordOnce({
    formId,
    read: () => actionsNamespace.readRoles(namespaceId),
    edited: toComparable(role),
    toRequest: toComparable,
    save: (created?: RoleFragment) =>
      created
        ? changeRole(formId, created, namespaceId, role)
        : actionsNamespace.createRole({role: {...role, namespaceId}}),
    reload: () => reloadRoles(namespaceId),
  });
};

/** Saves the role, and closes the form if that worked. */
const save =
  (formId: string, leave: () => void, scrollToErrors: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!dispatch(validate())) {
      scrollToErrors();
      return;
    }
    const namespaceId = getState().namespace.namespaceList.current?.id;
    if (!namespaceId || !mayInCurrentNamespace(getState(), 'EMPLOYEE_PERMISSION_MANAGEMENT')) {
      dispatch(actionsAlert.tellNoEditPermission());
      return;
    }
    const {name, permissions, selectedRole} = getState().ui.createRolePage;
    const role = {name, permissions};
    const request = selectedRole
      ? changeRole(formId, selectedRole, namespaceId, role)
      : createRole(formId, namespaceId, role);
    const [, failure] = await execPromise<unknown>(dispatch(request));
    if (!failure) leave();
  };

type Params = {selectedRole?: RoleFragment};

/** Creates a role, or edits one of the group's own roles. The platform's default roles are read-only. */
const RoleCreate: Screen<Params | undefined> = ({route: {params = {}}}) => {
  const {selectedRole} = params;
  const hasNamespace = useAppSelector(state => state.namespace.namespaceList.current !== undefined);
  const [hadNamespaceAtOpening] = useState(hasNamespace);
  if (selectedRole !== undefined && !isRecord(selectedRole)) return <LeaveScreen />;
  return hadNamespaceAtOpening ? <Form selectedRole={selectedRole} /> : <ToStaffList />;
};

export default RoleCreate;

function Form({selectedRole}: Params) {
  const dispatch = useAppDispatch();
  const form = useAppSelector(state => state.ui.createRolePage);
  const groups = useAppSelector(state => state.permissionGroup.value);
  const formId = useId();
  const guard = useRef<BackGuardHandle>(null);
  const leave = () => guard.current?.back();
  const list = useRef<SectionList<PermissionItem, RoleSection>>(null);
  // The errors show at the top of the list.
  const scrollToErrors = () => list.current?.getScrollResponder()?.scrollTo({y: 0});
  const [onSubmit, isSaving] = useOneAtATime(() => dispatch(save(formId, leave, scrollToErrors)));

  const [loadGroups, hasFailed] = useLoad(() => dispatch(actionsPermissionGroup.getAllPermissions()));

  useEffect(() => {
    if (selectedRole) {
      const {name, permissions} = selectedRole;
      const isDefaultRole = isSystemRole(selectedRole);
      dispatch(setCreateRolePage({selectedRole, name, permissions, isDefaultRole, toggleExpandGroup: [0]}));
    }
    return () => void dispatch(resetCreateRolePage());
  }, [dispatch, selectedRole]);

  const {name = '', permissions = []} = form.selectedRole ?? {};
  const isChanged = form.name !== name || toSortedText(form.permissions) !== toSortedText(permissions);
  const {toggleExpandGroup: openGroups} = form;
  const sections = mapPermissionGroupToSectionData(groups, openGroups);
  return (
    <CustomSafeAreaView style={styles.page} testID="roleCreate">
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      <Saving visible={isSaving} />
      <SectionList
        ref={list}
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

function RoleName() {
  const dispatch = useAppDispatch();
  const {name, errorMessage, isDefaultRole} = useAppSelector(state => state.ui.createRolePage);
  return (
    <View style={styles.top}>
      {isDefaultRole ? (
        <>
          <AppText fontSize="S16" fontWeight="Bold" role="heading">
            {t('role.roleName')}
          </AppText>
          <AppText fontSize="S16">{mapEmployeeRole(name)}</AppText>
        </>
      ) : (
        <FormTextField
          $errorMessage={errorMessage.name}
          $label={t('role.roleName')}
          onChangeText={text => dispatch(setCreateRolePage({name: text, errorMessage: {...errorMessage, name: ''}}))}
          testID="roleCreate_name"
          value={name}
        />
      )}
      <AppText fontSize="S16" fontWeight="Bold" role="heading" style={styles.heading}>
        {t('role.permissions')}
      </AppText>
      <AppText aria-live="polite" color={Red[600]}>
        {errorMessage.permissions}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  list: {...Column.Form, paddingHorizontal: Space.S16},
  top: {paddingTop: Space.S16},
  heading: {marginTop: Space.S16},
  rule: {height: StyleSheet.hairlineWidth, backgroundColor: Gray[150]},
});
