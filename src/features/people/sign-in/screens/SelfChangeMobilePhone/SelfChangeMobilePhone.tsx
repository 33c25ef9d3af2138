/*
 * Edits the phone number in a single field, starting from the stored one. `save` checks the number
 * on the device, then asks the server, and shows a failure of either step below the field. A
 * success leads to the screen that tells the user about the email, or to a toast if the user is
 * elsewhere by then.
 */
import {useState} from 'react';

import {formatPhoneNumberDisplay, isPhoneNumberValid} from '@/base/phone';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {FormTextField} from '@/ui/FormTextField';
import {actionsToast} from '@/ui/operations/toast';
import {Saving} from '@/ui/Saving';
import {Gray, Space} from '@/ui/tokens';

import {FormPage} from '../../components/FormPage';
import {toLocalPhoneNumber} from '../../toLocalPhoneNumber';
import {useReloadUserSettings} from '../../useReloadUserSettings';

/** Changes the user's own phone number. To confirm the new number, the user opens a link in an email. */
const SelfChangeMobilePhone: Screen = ({navigation}) => {
  const dispatch = useAppDispatch();
  const settings = useAppSelector(state => state.userSettings.value);
  // The initial value is computed on the first render only, so a later reload of the settings
  // doesn't overwrite what the user is typing. If the settings aren't there yet, the field starts
  // empty.
  const [phoneNumber, setPhoneNumber] = useState(() =>
    formatPhoneNumberDisplay(toLocalPhoneNumber(settings?.phoneNumber?.number ?? '')),
  );
  const [error, setError] = useState('');
  const email = settings?.email ?? '';
  useReloadUserSettings();

  // The button and the keyboard's submit key both call this, and `useOneAtATime` keeps them from
  // sending the number twice at once.
  const [save, isSaving] = useOneAtATime(async () => {
    // An invalid number stops here, before any request.
    if (!(await isPhoneNumberValid(phoneNumber))) {
      setError(t('account.editPhoneNumber.phoneError'));
      return;
    }
    const {success, message} = await dispatch(actionsUserSettings.changePhoneNumber({phoneNumber}));
    if (!success) {
      // `||` rather than `??`, so that an empty message from the server also falls back to the
      // general text.
      setError(message || t('account.editPhoneNumber.phoneError'));
      return;
    }
    // If another screen is in front by now, such as a new order, it stays there.
    if (navigation.isFocused()) navigation.navigate('verifyPhoneNumber', {phoneNumber, email});
    else dispatch(actionsToast.show(t('account.verifyPhoneNumber.sendEmail')));
  });

  return (
    <FormPage
      footer={
        <AppButton onPress={() => save()} testID="editPhone_save" text={t('account.editPhoneNumber.savePhoneNumber')} />
      }
    >
      <AppText color={Gray[700]}>{t('account.editPhoneNumber.description', {value: email})}</AppText>
      <AppText color={Gray[700]} style={{marginTop: Space.S12, marginBottom: Space.S24}}>
        {t('account.editPhoneNumber.thisPhoneNumFor')}
      </AppText>
      <FormTextField
        $errorMessage={error}
        $label={t('account.editPhoneNumber.phoneNumber')}
        autoComplete="tel"
        inputMode="tel"
        onChangeText={text => {
          setPhoneNumber(text);
          // The message was about the previous text, so any edit removes it until the next attempt
          // to save.
          setError('');
        }}
        onSubmitEditing={() => save()}
        testID="editPhone_phone"
        value={phoneNumber}
      />
      <Saving visible={isSaving} />
    </FormPage>
  );
};

export default SelfChangeMobilePhone;
