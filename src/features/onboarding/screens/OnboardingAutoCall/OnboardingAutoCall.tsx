/*
 * Asks for two kinds of phone numbers and saves them in one step. `confirm` checks the number for
 * automatic calls first, then the rows of customer numbers, and puts the focus on the first field
 * that fails. Only when both checks pass does it call `save`, which sends two requests and then
 * opens the next page. `rows`, `faults` and `rowFields` belong together by index and are shared
 * with `PhoneNumberRows`.
 */
import {useRef, useState} from 'react';
import type {TextInput} from 'react-native';

import {navigate} from '@/base/navigate';
import {isPhoneNumberValid} from '@/base/phone';
import type {ScreenProps} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {sendBusinessInformation} from '@/store/operations/shopSettings';
import {required} from '@/store/serverAnswer';
import {useRestaurant} from '@/store/useRestaurant';
import {FormPage} from '@/ui/FormPage';
import {FormTextField} from '@/ui/FormTextField';
import {Saving} from '@/ui/Saving';
import {StepTitle} from '../../steps/StepTitle';
import {trackOnboardingAutoCall} from '../../steps/trackers';
import {useSaveAndContinue} from '../../steps/useSaveAndContinue';
import {useStep} from '../../steps/useStep';
import {type Fault, findFaults, type PhoneNumber} from './contactNumbers';
import {PhoneNumberRows} from './PhoneNumberRows';

/** Shows no error popup, since `useSaveAndContinue` shows failures. */
async function sendAutoCall(id: number, voiceNotificationNumber: string) {
  const change = {in: {id, voiceNotificationNumber}};
  required((await getGraphqlSdk().businessSettingUpdate(change, {showDefaultAlert: false})).businessSettingUpdate);
}

/** Asks which number the platform calls if an order waits too long, and which numbers customers can call. */
export default function AutoCall({navigation}: ScreenProps) {
  const shop = useRestaurant();
  // Undefined until the user types. An empty string counts as input, so clearing the field doesn't
  // bring back the server's number.
  const [enteredAutoCallNumber, setEnteredAutoCallNumber] = useState<string>();
  const [isAutoCallInvalid, setIsAutoCallInvalid] = useState(false);
  // Customers don't see a shop without a phone number, so there is at least one field.
  const [rows, setRows] = useState<PhoneNumber[]>(() => {
    // Both a missing and an empty list give one blank row, which `PhoneNumberRows` relies on.
    const numbers = shop?.businessInformation.contact?.phoneNumbers;
    return numbers?.length ? numbers : [{number: ''}];
  });
  // The entry at an index belongs to the row at that index. An empty array means no errors.
  const [faults, setFaults] = useState<Fault[]>([]);
  const autoCallField = useRef<TextInput>(null);
  // `PhoneNumberRows` fills this in. An entry is null once its field is gone.
  const rowFields = useRef<(TextInput | null)[]>([]);
  useStep();

  // Falls back at each render, so a number that arrives from the server later still shows up while
  // the field is untouched.
  const autoCallNumber = enteredAutoCallNumber ?? shop?.businessSetting?.voiceNotificationNumber ?? '';
  // Removes the error at the first edit. The new text isn't checked before the next `confirm`.
  const changeAutoCallNumber = (text: string) => {
    setEnteredAutoCallNumber(text);
    setIsAutoCallInvalid(false);
  };

  // Building this array starts both requests, so neither waits for the other.
  const [save, isSaving] = useSaveAndContinue(
    ({id}) => [
      {part: 'autoCall', request: sendAutoCall(id, autoCallNumber)},
      // Sends only this part of the contact. Otherwise a late request would overwrite the position from the next step.
      {part: 'contact', request: sendBusinessInformation({id, contact: {phoneNumbers: rows}})},
    ],
    () => {
      trackOnboardingAutoCall.next();
      // The user may have gone elsewhere while the requests were running.
      if (navigation.isFocused()) navigate('onboardingLocation');
    },
  );
  const [confirm] = useOneAtATime(async () => {
    const isValid = await isPhoneNumberValid(autoCallNumber);
    // Also removes an old error when the number is valid now.
    setIsAutoCallInvalid(!isValid);
    if (!isValid) {
      autoCallField.current?.focus();
      return;
    }
    // Reached only with a valid number above, so the user deals with the fields from top to
    // bottom.
    const found = await findFaults(rows);
    setFaults(found);
    // A fault is a text or undefined. With undefined and `duplicate` this gives 1, and without a
    // fault -1.
    const firstFault = found.findIndex(Boolean);
    if (firstFault >= 0) {
      rowFields.current[firstFault]?.focus();
      return;
    }
    // The check may first have to load its code. Meanwhile the user can open another page.
    if (navigation.isFocused()) save();
  });
  return (
    <FormPage button={t('onboarding.autocall.next')} onPress={confirm} testID="onboarding_autocall_next">
      <StepTitle title={t('onboarding.autocall.title')} description={t('onboarding.autocall.description')} />
      <FormTextField
        ref={autoCallField}
        $clearable
        $errorMessage={isAutoCallInvalid ? t('onboarding.alert.phone') : undefined}
        $label={t('onboarding.autocall.placeholder')}
        $onClearText={() => changeAutoCallNumber('')}
        keyboardType="phone-pad"
        onChangeText={changeAutoCallNumber}
        testID="onboarding_autocall_input"
        value={autoCallNumber}
      />
      <StepTitle
        title={t('onboarding.autocall.restaurantPhoneNumber')}
        description={t('onboarding.autocall.restaurantPhoneNumberDescription')}
      />
      <PhoneNumberRows
        faults={faults}
        fields={rowFields}
        onChange={(newRows, newFaults) => {
          // Sets both together, or an error could end up at the wrong row.
          setRows(newRows);
          setFaults(newFaults);
        }}
        rows={rows}
      />
      <Saving visible={isSaving} />
    </FormPage>
  );
}
