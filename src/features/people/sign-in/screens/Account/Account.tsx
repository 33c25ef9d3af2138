/*
 * Shows the phone number and email address of the user, with the ways to change them, the password
 * and the PIN, and the link to delete the account. The data comes from the store, and each visit
 * loads the settings again while the form shows those already there. A waiting or error page
 * replaces the form only if the store has no settings and the flag for it is on. Without the flag,
 * the form appears at once, even without settings.
 */
import {StyleSheet, View} from 'react-native';

import {formatPhoneNumberDisplay} from '@/base/phone';
import type {Screen} from '@/base/screen';
import {trackEvent} from '@/base/tracking';
import {useLoad} from '@/base/useLoad';
import {isVersionAllowed} from '@/base/version';
import {useRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {actionsUserSettings, renewUserSettings} from '@/store/operations/userSettings';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';
import {useVisitKey} from '@/ui/useVisitKey';
import {WaitingPage} from '@/ui/WaitingPage';

import {FormPage} from '../../components/FormPage';
import {toLocalPhoneNumber} from '../../toLocalPhoneNumber';
import {AccountItem} from './AccountItem';
import {DeleteUser} from './DeleteUser';
import {ErrorScreen} from './ErrorScreen';
import {ChangePasswordIcon, VerifyIcon} from './icons';

const Account: Screen = ({navigation}) => {
  const dispatch = useAppDispatch();
  const settings = useAppSelector(state => state.userSettings.value);
  const business = useAppSelector(state => state.restaurant.value);
  const businesses = useAppSelector(businessSelectors.businessList);
  // The hook has to stay on the left. Behind `!settings &&` it would be skipped once the settings
  // are loaded, and React needs the same hooks at each render.
  const waitsForSettings = useRefactorShowErrorPopupLogicEnabled() && !settings;
  // Decides about both the list of stores and the button for the PIN.
  const isStaffFeatureAllowed = isVersionAllowed(String(useRemoteConfigValue('employeeAllowVersion')));
  // False while the settings are missing too, so the phone number can't be changed before they are
  // loaded.
  const isEmailVerified = Boolean(settings?.emailVerifiedTime);

  // Reloads at each visit: the user may have verified a new address on another device.
  const [load, hasFailed, isLoading] = useLoad(
    () => dispatch(settings ? renewUserSettings() : actionsUserSettings.getUserSettings()),
    [useVisitKey()],
  );
  // These returns have to stay below the hooks. Once the store has settings, `waitsForSettings` is
  // false, so a failed reload leaves the form on the screen.
  if (waitsForSettings && isLoading) return <WaitingPage />;
  if (waitsForSettings && hasFailed) return <ErrorScreen onBack={navigation.goBack} onRetry={load} />;

  const changePhone = () => {
    // The user confirms a new number by a link in a mail.
    if (isEmailVerified) {
      navigation.navigate('selfChangeMobilePhone');
      return;
    }
    // Without a verified address the user can't rely on that mail, so the alert offers a chat with
    // the support instead.
    dispatch(
      actionsAlert.setCustomAlert(t('account.alertContact.description'), '', [
        {text: t('common.cancel')},
        {text: t('call_support'), onPress: () => startSalesforceChat({restaurant: business})},
      ]),
    );
  };

  // Prefers the namespace of `state.restaurant` and falls back to the first business in the list.
  // If neither has one, the screen opens with an undefined id.
  const changePin = () =>
    navigation.navigate('changeEmployeePin', {
      namespaceId: business?.namespace?.id ?? businesses[0]?.namespace?.id,
    });

  // A missing phone number, null or undefined, becomes "-" before it is formatted. For the email
  // address only undefined does: null is passed on and leaves the description empty. The section
  // for the stores needs an allowed version and at least one business, and the button for the PIN
  // an allowed version and `posEnabled`.
  return (
    <FormPage>
      <AccountItem
        description={formatPhoneNumberDisplay(toLocalPhoneNumber(settings?.phoneNumber?.number ?? '-'))}
        onPress={changePhone}
        testID="account_phone"
        title={t('account.phone')}
      />
      <AccountItem
        description={settings?.email === undefined ? '-' : settings.email}
        icon={<VerifyIcon verify={isEmailVerified} />}
        onPress={() => navigation.navigate('editEmail')}
        testID="account_email"
        title={t('account.email')}
      />

      {businesses.length > 0 && isStaffFeatureAllowed && (
        <View style={styles.section}>
          <AppText role="heading" fontSize="S16" fontWeight="Bold">
            {t('account.accessibleStore')}
          </AppText>
          <AppButton
            alignLeft
            mode="flat"
            onPress={() => navigation.navigate('namespace')}
            size="medium"
            testID="account_namespace"
            text={t('account.viewStoreAndRole')}
          />
        </View>
      )}

      <View style={styles.section}>
        <AppText role="heading" color={Gray[550]} fontSize="S16" fontWeight="Bold">
          {t('account.password')}
        </AppText>
        <AppButton
          alignLeft
          mode="flat"
          onPress={() => {
            trackEvent('change_password_pressed');
            navigation.navigate('changePassword');
          }}
          size="medium"
          startIcon={<ChangePasswordIcon />}
          testID="account_changePassword"
          text={t('account.change_password')}
        />
        {isStaffFeatureAllowed && business?.posEnabled && (
          <AppButton
            alignLeft
            mode="flat"
            onPress={changePin}
            size="medium"
            startIcon={<Icon name="ChangePin" width={24} height={24} color={Gray[700]} />}
            testID="account_changePin"
            text={t('editEmployee.changePin')}
          />
        )}
      </View>
      <DeleteUser />
    </FormPage>
  );
};

export default Account;

const styles = StyleSheet.create({
  section: {gap: Space.S8, marginTop: Space.S24},
});
