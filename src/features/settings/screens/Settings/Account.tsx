/*
 * Draws the rows for the user's account and for the employees, and a spinner while the employees
 * are being opened. Store, flag and remote config decide whether the section and its second row
 * show.
 */
import {isVersionAllowed} from '@/base/version';
import {useRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {hasPermissionByNamespaceId} from '@/store/permissionSelectors';
import {Spinner} from '@/ui/Spinner';

import {EmployeeOutlined} from './icons';
import {SettingList} from './SettingList';
import {useSetting} from './useSetting';

/** The user's account, and the staff of the shop. */
export function Account() {
  // Take both from the same call: `isOpeningStaff` reports on the action behind this
  // `navigateSetting.employee`.
  const {navigateSetting, isOpeningStaff} = useSetting();
  // The feature flag for the new error popups also shows this section before the app is ready.
  const showsBeforeReady = useRefactorShowErrorPopupLogicEnabled();
  const isReady = useAppSelector(({appReady}) => appReady.mainMenuReady);
  // Also false while the user settings aren't loaded, so the account row shows its warning icon
  // until then.
  const isVerified = useAppSelector(({userSettings}) => Boolean(userSettings.value?.emailVerifiedTime));
  const mayManageStaff = useAppSelector(state =>
    hasPermissionByNamespaceId(state, 'EMPLOYEE_EMPLOYEE', state.restaurant.value?.namespace?.id),
  );
  const isStaffEnabled = isVersionAllowed(String(useRemoteConfigValue('employeeAllowVersion')));
  // This return must stay below the hooks, since React needs the same hooks in each render.
  if (!isReady && !showsBeforeReady) return null;

  return (
    <SettingList
      title={t('settings.account.title')}
      settings={[
        {
          name: 'account',
          icon: 'Profile',
          text: t('settings.account.account'),
          onPress: navigateSetting.account,
          alert: !isVerified,
        },
        {
          name: 'employee',
          icon: <EmployeeOutlined />,
          text: t('employee.title'),
          onPress: navigateSetting.employee,
          hidden: !isStaffEnabled || !mayManageStaff,
        },
      ]}
    >
      <Spinner visible={isOpeningStaff} />
    </SettingList>
  );
}
