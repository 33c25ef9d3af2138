/*
 * Lets the user enter a new email address, asks for confirmation and sends the change to the
 * server. Saving only checks the address and opens an alert; the request starts from the alert's
 * confirm button. Afterwards the user goes to the verification page or, if this screen is no
 * longer in front, gets a toast. The status below the field compares the typed text with the
 * stored settings, so it follows both typing and reloads.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {isEmailValid} from '@/base/validators';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {FormTextField} from '@/ui/FormTextField';
import {actionsToast} from '@/ui/operations/toast';
import {Saving} from '@/ui/Saving';
import {Gray, Green, Red, Space} from '@/ui/tokens';

import {FormPage} from '../../components/FormPage';
import {useReloadUserSettings} from '../../useReloadUserSettings';

/** Changes the account's email address. The server sends a mail with a link to verify the new one. */
const EditEmail: Screen = ({navigation}) => {
  const dispatch = useAppDispatch();
  const settings = useAppSelector(state => state.userSettings.value);
  // The settings only supply the first value. A later reload doesn't overwrite what the user has
  // typed.
  const [email, setEmail] = useState(settings?.email ?? '');
  const [error, setError] = useState('');
  // Describes the text in the field, not just the stored address: typing one more character turns
  // a verified address into an unverified one, and deleting it turns it back.
  const isVerified = email === settings?.email && Boolean(settings.emailVerifiedTime);
  // Brings in a verification that happened outside the app, so the status can change while this
  // page is open.
  useReloadUserSettings();

  const [changeEmail, isSaving] = useOneAtATime(async () => {
    // A failure is returned, not thrown, so the branches below handle each outcome.
    const [, failure] = await execPromise(dispatch(actionsUserSettings.changeEmail(email)));
    if (failure) setError(t('account.editEmail.registeredError'));
    // If another screen is in front by now, such as a new order, it stays there.
    else if (navigation.isFocused()) navigation.navigate('verifyEmail', {email});
    else dispatch(actionsToast.show(t('account.verifyEmail.sendSuccess')));
  });

  // Used by the button and the keyboard's submit key, so both go through the same check and
  // confirmation.
  const save = () => {
    // Returns before the alert, so the user is never asked to confirm an address that the server
    // won't get.
    if (!isEmailValid(email)) {
      setError(t('common.validationMessage.email'));
      return;
    }
    // Repeats the address, so that a typing mistake can still be noticed before the request.
    const description = t('account.editEmail.confirmEditEmailDescription', {value: email});
    dispatch(
      actionsAlert.setCustomAlert(t('account.editEmail.confirmEditEmailTitle'), description, [
        {text: t('common.cancel')},
        {text: t('common.confirm'), onPress: () => changeEmail()},
      ]),
    );
  };

  return (
    <FormPage footer={<AppButton onPress={save} testID="editEmail_save" text={t('account.editEmail.saveEmail')} />}>
      <AppText color={Gray[700]}>{t('account.editEmail.description')}</AppText>
      <AppText color={Gray[700]} style={styles.use}>
        {t('account.editEmail.thisEmailFor')}
      </AppText>
      <FormTextField
        $errorMessage={error}
        $label={t('account.editEmail.email')}
        autoCapitalize="none"
        autoComplete="email"
        autoCorrect={false}
        inputMode="email"
        onChangeText={text => {
          // The error was about the previous text, so any edit removes it, whether it came from
          // the check or the server.
          setEmail(text);
          setError('');
        }}
        onSubmitEditing={save}
        testID="editEmail_email"
        value={email}
      />
      <View style={styles.status}>
        <AppText color={Gray[700]}>{t('account.editEmail.emailVerificationStatus')}</AppText>
        <AppText color={isVerified ? Green[700] : Red[600]} fontWeight="Medium">
          {t(isVerified ? 'account.editEmail.verified' : 'account.editEmail.notVerified')}
        </AppText>
      </View>
      <Saving visible={isSaving} />
    </FormPage>
  );
};

export default EditEmail;

const styles = StyleSheet.create({
  use: {marginTop: Space.S12, marginBottom: Space.S24},
  status: {flexDirection: 'row', justifyContent: 'space-between', marginTop: Space.S8},
});
