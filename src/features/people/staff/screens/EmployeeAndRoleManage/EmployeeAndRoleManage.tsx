import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {useLoad} from '@/base/useLoad';
import {isVersionAllowed} from '@/base/version';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {namespaceCustomRoleEnabled} from '@/store/permissionSelectors';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {NoRows} from '@/ui/NoRows';
import {Tabs} from '@/ui/Tabs';
import {Column, Gray} from '@/ui/tokens';
import {useVisitKey} from '@/ui/useVisitKey';

import {EmployeeTab} from './EmployeeTab';
import {loadStaff} from './loadStaff';
import {NamespaceRow} from './NamespaceRow';
import {RoleTab} from './RoleTab';

const TAB = {EMPLOYEES: 0, ROLES: 1} as const;

/** The staff of a group of shops. Also their roles, if the group may have its own. */
export default function EmployeeAndRoleManage() {
  // Starts anew with another group. The user chooses it here, or on a screen that covers this one.
  const namespaceId = useAppSelector(state => state.namespace.namespaceList.current?.id);
  return <StaffLists key={namespaceId} namespaceId={namespaceId} />;
}

function StaffLists({namespaceId}: {namespaceId?: string}) {
  const dispatch = useAppDispatch();
  const [selected, setSelected] = useState<number>(TAB.EMPLOYEES);
  const minVersion = useRemoteConfigValue('roleManageAllowVersion');
  const hasRoles = useAppSelector(namespaceCustomRoleEnabled) && isVersionAllowed(String(minVersion));
  // Reloads at each visit.
  const visitKey = useVisitKey();
  const [load, hasFailed, isLoading] = useLoad(() => dispatch(loadStaff(namespaceId)), [visitKey]);
  /** Once true, the lists stay, even while a failed part loads again. */
  const [hasLoadedOnce, setHasLoadedOnce] = useState(false);
  if (!isLoading && !hasLoadedOnce) setHasLoadedOnce(true);

  const SelectedTab = hasRoles && selected === TAB.ROLES ? RoleTab : EmployeeTab;
  return (
    <CustomSafeAreaView style={styles.page} testID="employeeAndRoleManage">
      <View style={styles.column}>
        {hasRoles && (
          <Tabs
            onSelect={setSelected}
            selected={selected}
            tabs={[
              {value: TAB.EMPLOYEES, text: t('employee.account.title')},
              {value: TAB.ROLES, text: t('employee.role.title')},
            ]}
            testID="employeeTab"
          />
        )}
        {/* Wait for all lists. Each one may move the rows of the others under the user's finger. */}
        {namespaceId && hasLoadedOnce ? (
          <SelectedTab hasFailed={hasFailed} isFetching={isLoading} retry={load} />
        ) : (
          <NoRows isFetching={isLoading} hasFailed={hasFailed} retry={load}>
            <NamespaceRow />
          </NoRows>
        )}
      </View>
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  column: {...Column.List, flex: 1},
});
