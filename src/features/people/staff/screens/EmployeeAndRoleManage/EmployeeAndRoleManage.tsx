import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {useLoad} from '@/base/useLoad';
import {isVersionAllowed} from '@/base/version';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {namespaceCustomRoleEnabled, namespaceListCheckPermission} from '@/store/permissionSelectors';
import {eventNamespaceList} from '@/store/state/namespace';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Spinner} from '@/ui/Spinner';
import {Tabs} from '@/ui/Tabs';
import {Column, Gray} from '@/ui/tokens';

import {AccountTab} from './AccountTab';
import {loadStaff} from './loadStaff';
import {RoleTab} from './RoleTab';

const PAGE = {ACCOUNT: 0, ROLE: 1} as const;

/** A link opens the staff of no group. Where there is only one, nobody has to choose it. */
function useOnlyNamespace() {
  const dispatch = useAppDispatch();
  const isChosen = useAppSelector(state => state.namespace.namespaceList.current !== undefined);
  const [only, ...others] = useAppSelector(namespaceListCheckPermission) ?? [];
  const missing = isChosen || others.length > 0 ? undefined : only;
  useEffect(() => {
    if (missing) dispatch(eventNamespaceList.setCurrentNamespace(missing));
  }, [dispatch, missing]);
}

/** The staff of a group of shops, and their roles where it may have its own. */
export default function EmployeeAndRoleManage() {
  const dispatch = useAppDispatch();
  const [selected, setSelected] = useState<number>(PAGE.ACCOUNT);
  const minimum = useRemoteConfigValue('roleManageAllowVersion');
  const hasRoles = useAppSelector(namespaceCustomRoleEnabled) && isVersionAllowed(String(minimum));
  useOnlyNamespace();
  const namespaceId = useAppSelector(state => state.namespace.namespaceList.current?.id);
  // Another group can be chosen here, and from the settings while this screen lies under them.
  const [load, hasFailed, isLoading] = useLoad(() => dispatch(loadStaff(namespaceId)), [namespaceId]);

  const staff = {hasFailed, reload: load};
  return (
    <CustomSafeAreaView style={styles.page} testID="employeeAndRoleManage">
      <View style={styles.column}>
        {hasRoles && (
          <Tabs
            onSelect={setSelected}
            selected={selected}
            tabs={[
              {value: PAGE.ACCOUNT, text: t('employee.account.title')},
              {value: PAGE.ROLE, text: t('employee.role.title')},
            ]}
            testID="employeeTab"
          />
        )}
        {hasRoles && selected === PAGE.ROLE ? <RoleTab {...staff} /> : <AccountTab {...staff} />}
      </View>
      <Spinner visible={isLoading} />
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  column: {...Column.List, flex: 1},
});
