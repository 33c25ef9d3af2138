/*
 * Lets the user change the password by giving the old one. `save` checks that the fields are
 * filled, that the new password is strong enough and that its repetition matches, and stops at the
 * first check that fails; only then does `changePassword` send the request. This ends as changed,
 * as maybe changed, or with a thrown failure. The middle case exists because a lost response
 * leaves open which password is valid, and `unansweredPassword` carries that doubt over to the
 * next attempts.
 */
import {useRef, useState} from 'react';
import {StyleSheet, type TextInput, View} from 'react-native';
import {colors} from '@/base/constants/styles';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {useOneAtATime} from '@/base/useOneAtATime';
import {notifications} from '@/device/notifications';
import {t} from '@/i18n/i18n';
import {logout} from '@/services/api/sessionEnd';
import {isServerUnavailable} from '@/services/graphql/errors';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard} from '@/ui/BackConfirmGuard';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {Saving} from '@/ui/Saving';
import {Gray, Space} from '@/ui/tokens';

import {FormPage} from '../../components/FormPage';
import {isStrongEnough, passwordRules} from './passwordRules';

/**
 * Keeps the keyboard from altering a password by capitals or corrections.
 */
const passwordFieldProps = {
  autoCapitalize: 'none',
  autoCorrect: false,
  secureTextEntry: true,
  $clearable: true,
} as const;

export default function ChangePassword() {
  const dispatch = useAppDispatch();
  const [oldPassword, setOldPassword] = useState('');
  const [password1, setPassword1] = useState('');
  const [password2, setPassword2] = useState('');
  const [errorMessage1, setErrorMessage1] = useState('');
  const [errorMessage2, setErrorMessage2] = useState('');
  // Turns off the guard against leaving. The fields keep their text after a change, so they alone
  // would still look like unsaved input.
  const [isChanged, setIsChanged] = useState(false);
  /** The new password of a request without a response. The server may have set it anyway. */
  const unansweredPassword = useRef<string>(undefined);
  const newField = useRef<TextInput>(null);
  const repeatField = useRef<TextInput>(null);

  // The message was about the previous text, so it goes with the first edit. The new text is
  // checked again on saving.
  const editNewPassword = (text: string) => {
    setPassword1(text);
    setErrorMessage1('');
  };
  const editRepeatedPassword = (text: string) => {
    setPassword2(text);
    setErrorMessage2('');
  };

  // Neither call is awaited, so the logout doesn't depend on whether the badge could be cleared.
  const signOut = () => {
    fireAndForget(notifications.setBadge(0));
    fireAndForget(dispatch(logout()));
  };

  const loginButton = {text: t('login.login'), onPress: signOut};
  const tellChanged = () => {
    const description = t('change_password.successDescription');
    dispatch(actionsAlert.setCustomAlert(t('change_password.successTitle'), description, [loginButton]));
  };
  // Unlike the alert about a certain change, this one can be closed without signing out, so that
  // the user can go on with the form.
  const tellMaybeChanged = () => {
    const description = t('change_password.maybeDescription');
    const buttons = [{text: t('common.close')}, loginButton];
    dispatch(actionsAlert.setCustomAlert(t('change_password.maybeTitle'), description, buttons));
  };

  const [changePassword, isLoading] = useOneAtATime(async () => {
    // Takes the failure as a value, since a refusal has to be weighed against an earlier lost
    // response before it is thrown.
    const [, failure] = await execPromise(dispatch(actionsUserSettings.changePassword(oldPassword, password1)));
    if (isServerUnavailable(failure)) {
      // Keeps the password and not just a flag, because a lost response can explain the refusal
      // only if the same new password is sent again.
      unansweredPassword.current = password1;
      throw failure;
    }
    // If the lost response was a success, the server refuses the first retry, since the old password is out of date.
    // After a second refusal, the user must have mistyped the old password.
    const isFirstRetry = unansweredPassword.current === password1;
    // Used up by one retry. Say the response for `merchant2` was lost: a refusal with `merchant3`
    // is thrown and keeps the mark, the next one with `merchant2` clears it and counts as maybe
    // changed, and another one with `merchant2` is thrown.
    if (isFirstRetry) unansweredPassword.current = undefined;
    if (failure && !isFirstRetry) throw failure;

    // Also set if the change is uncertain, so the user can leave without a question then too.
    setIsChanged(true);
    if (failure) tellMaybeChanged();
    else tellChanged();
  });

  // Runs from the button and from the submit key of the last field, so the checks are here and
  // cover both ways.
  const save = () => {
    if (!oldPassword || !password1 || !password2) {
      dispatch(actionsAlert.setCustomAlert('', t('error.fill_all')));
      return;
    }
    // Comes before the comparison, so that the user isn't asked to correct the repetition of a
    // password that has to change anyway.
    if (!isStrongEnough(password1)) {
      setErrorMessage1(t('change_password.error.notMatchCondition'));
      newField.current?.focus();
      return;
    }
    if (password1 !== password2) {
      setErrorMessage2(t('change_password.error.notMatch'));
      repeatField.current?.focus();
      return;
    }
    changePassword();
  };

  // The submit key leads from field to field and saves in the last one. In the first two,
  // `submitBehavior` keeps the focus from being dropped before it moves on. The list of rules is
  // judged at each keystroke, apart from the message below the field, which comes only on saving.
  return (
    <FormPage footer={<AppButton onPress={save} testID="changePassword_save" text={t('change_password.save')} />}>
      <View role="form" style={styles.fields}>
        <FormTextField
          {...passwordFieldProps}
          $label={t('change_password.old_password')}
          $onClearText={() => setOldPassword('')}
          autoComplete="current-password"
          onChangeText={setOldPassword}
          onSubmitEditing={() => newField.current?.focus()}
          style={styles.old}
          submitBehavior="submit"
          testID="changePassword_old"
          textContentType="password"
          value={oldPassword}
        />
        <FormTextField
          {...passwordFieldProps}
          ref={newField}
          $errorMessage={errorMessage1}
          $label={t('change_password.password1')}
          $onClearText={() => editNewPassword('')}
          autoComplete="new-password"
          onChangeText={editNewPassword}
          onSubmitEditing={() => repeatField.current?.focus()}
          submitBehavior="submit"
          testID="changePassword_new"
          textContentType="newPassword"
          value={password1}
        />
        <FormTextField
          {...passwordFieldProps}
          ref={repeatField}
          $errorMessage={errorMessage2}
          $label={t('change_password.password2')}
          $onClearText={() => editRepeatedPassword('')}
          autoComplete="new-password"
          onChangeText={editRepeatedPassword}
          onSubmitEditing={save}
          submitBehavior="submit"
          testID="changePassword_repeat"
          textContentType="newPassword"
          value={password2}
        />
      </View>
      <View aria-live="polite">
        {passwordRules.map(({text, isMet}) => (
          <VerifyPassword key={text} match={password1 ? isMet(password1) : undefined} text={t(text, {length: 8})} />
        ))}
      </View>
      <BackConfirmGuard enabled={!isChanged && Boolean(oldPassword || password1 || password2)} />
      <Saving visible={isLoading} />
    </FormPage>
  );
}

/** A rule for the new password. `match`: true if the password meets the rule, undefined while the field is empty. */
const VerifyPassword = ({match, text}: {match?: boolean; text: string}) => {
  const resultColor = match ? colors.accent : colors.red1;
  // Undefined has to be handled first, since `resultColor` would show it in the red of a broken
  // rule. The icon below tests for `false` instead, so an empty field shows grey check marks and
  // no crosses.
  const color = match === undefined ? Gray[550] : resultColor;
  return (
    <View style={styles.rule}>
      <Icon
        name={match === false ? 'CloseCircleOutlined' : 'CheckCircleOutline'}
        width={20}
        height={20}
        color={color}
      />
      <AppText color={color}>{text}</AppText>
    </View>
  );
};

const styles = StyleSheet.create({
  fields: {gap: Space.S12, marginBottom: Space.S8},
  old: {marginBottom: Space.S16},
  rule: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, paddingVertical: Space.S2},
});
