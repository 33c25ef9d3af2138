/*
 * Renders the fields with which a new employee will sign in: a phone number or an email address, a
 * PIN, or both. The parts share no props, as each reads the form from the store and writes its
 * changes back there. Therefore, what the user has typed outlasts a field that is hidden. Errors
 * are kept beside the values, and writing a new value without a message removes the old one.
 */
import {StyleSheet, View} from 'react-native';

import {EmployeeVerificationType} from '@/base/constants/businesses';
import {failIfPageChanges} from '@/base/failIfPageChanges';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {FormTextField} from '@/ui/FormTextField';
import {Radio} from '@/ui/Radio';
import {Gray, Orange, Space} from '@/ui/tokens';

import {hasPosBusiness, selectIsPosOnlyInvite} from '../posBusinesses';
import {actionsAddEmployePage} from '../state/addEmployeePage';

const {setAddEmployeePage} = actionsAddEmployePage;

/**
 * `method` is the value stored as `invitationType`, whereas `field` is the key under which the
 * form keeps the text and its error. The same key is used to read and to write, so it must match a
 * property of the form. `input` holds the props that differ between the two text fields.
 */
const methods = [
  {
    method: 'PHONE',
    title: 'addEmployee.phone',
    radioTestID: 'addEmployee_selectPhoneLogin',
    field: EmployeeVerificationType.PHONE,
    placeholder: 'addEmployee.enterPhone',
    input: {inputMode: 'numeric', autoComplete: 'off', testID: 'addEmployee_putPhoneLogin'},
  },
  {
    method: 'EMAIL',
    title: 'addEmployee.loginByEmail',
    radioTestID: 'addEmployee_selectEmailLogin',
    field: EmployeeVerificationType.EMAIL,
    placeholder: 'addEmployee.enterEmail',
    input: {inputMode: 'email', autoCapitalize: 'none', autoCorrect: false, testID: 'addEmployee_putEmailLogin'},
  },
] as const;

/** Chooses whether the invitation is sent by phone or email. */
function LoginMethod() {
  const dispatch = useAppDispatch();
  // Example: with `invitationType` 'EMAIL', only the second radio is active, and only its text
  // field is rendered. A phone number typed before stays in `userPhone` and is shown again if the
  // user switches back.
  const form = useAppSelector(state => state.ui.addEmployeePage);

  /** Also removes the errors of both fields. */
  const onChangeMethod = (invitationType: (typeof methods)[number]['method']) =>
    dispatch(
      setAddEmployeePage({
        invitationType,
        userPhone: {value: form.userPhone.value},
        userEmail: {value: form.userEmail.value},
      }),
    );

  return (
    <View style={styles.section}>
      <AppText fontSize="S16" fontWeight="Bold" role="heading">
        {t('addEmployee.login')}
      </AppText>
      {methods.map(({method, title, radioTestID, field, placeholder, input}) => (
        <View key={method} style={styles.section}>
          <Radio
            active={form.invitationType === method}
            onActive={() => onChangeMethod(method)}
            style={styles.radio}
            testID={radioTestID}
            text={t(title)}
          />
          {form.invitationType === method && (
            <FormTextField
              {...input}
              $errorMessage={form[field].errorMessage}
              $hideLabel
              $label={t(placeholder)}
              onChangeText={value => dispatch(setAddEmployeePage({[field]: {value}}))}
              value={form[field].value}
            />
          )}
        </View>
      ))}
    </View>
  );
}

/** The PIN for the point-of-sale terminals. */
function Pin() {
  const dispatch = useAppDispatch();
  const {value, errorMessage} = useAppSelector(state => state.ui.addEmployeePage.pin);
  const namespaceId = useAppSelector(state => state.namespace.namespaceList.current?.id);
  // Without a current namespace, no PIN is requested, and the typed one stays.
  const [onRandomPin] = useOneAtATime(async () => {
    if (!namespaceId) return;
    // If another page is in front when the response arrives, the PIN is dropped.
    const pin = await failIfPageChanges(() => dispatch(actionsNamespace.randomPin(namespaceId)));
    // Replaces whatever the user has typed. A missing answer becomes an empty string, so that the
    // value of the text field remains a string.
    dispatch(setAddEmployeePage({pin: {value: pin ?? ''}}));
  });

  return (
    <View style={styles.section}>
      <AppText fontSize="S16" fontWeight="Bold" role="heading">
        {t('addEmployee.posEnabled.settingPin')}
      </AppText>
      <AppText color={Gray[550]} style={styles.description}>
        {t('addEmployee.posEnabled.pinDescription')}
      </AppText>
      <FormTextField
        $endIcon={<AppText color={Orange[600]}>{t('addEmployee.posEnabled.randomPassword')}</AppText>}
        $errorMessage={errorMessage}
        $hintMessage={t('addEmployee.posEnabled.pinHint')}
        $label={t('addEmployee.posEnabled.pinPlaceholder')}
        $onPressEndIcon={onRandomPin}
        autoCapitalize="none"
        autoComplete="off"
        inputMode="numeric"
        onChangeText={text => dispatch(setAddEmployeePage({pin: {value: text}}))}
        testID="addEmployee_pin"
        value={value}
      />
    </View>
  );
}

/** The login of a new employee, and the PIN if the shops have terminals. */
export function EmployeeLoginMethod() {
  // The two conditions are independent. Shops without terminals get only the login, an invitation
  // with full access to shops with terminals gets the login and the PIN, and a PIN-only invitation
  // leaves out the login.
  const hasPos = useAppSelector(hasPosBusiness);
  const isPosOnly = useAppSelector(selectIsPosOnlyInvite);
  return (
    <>
      {!isPosOnly && <LoginMethod />}
      {hasPos && <Pin />}
    </>
  );
}

const styles = StyleSheet.create({
  section: {gap: Space.S4},
  radio: {paddingVertical: Space.S8},
  description: {marginBottom: Space.S8},
});
