/*
 * Lets staff edit three phone numbers of the shop and save them together. The screen waits for the
 * shop, then mounts a form that keeps the typed texts apart from the numbers it opened with.
 * Saving first checks all the numbers, then passes them to `saveShop`, and goes back only if that
 * succeeds. The guard for leaving is enabled while a text differs from its number at opening.
 */
import {useId, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import {execPromise} from '@/base/execPromise';

import {isPhoneNumberValid} from '@/base/phone';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {useHasPermission} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {omitEmptyDeep} from '@/store/omitEmptyDeep';
import {actionsChain} from '@/store/operations/chain';
import {saveShop} from '@/store/operations/shopForm';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FormTextField} from '@/ui/FormTextField';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';

/** The server's names. Only the first number is required. */
const fields = [
  {name: 'voiceNotificationNumber', label: 'settings.contact_info_main_title'},
  {name: 'voiceNotificationNumber2', label: 'settings.contact_info_sub1_placeholder'},
  {name: 'voiceNotificationNumber3', label: 'settings.contact_info_sub2_placeholder'},
] as const;

/**
 * Derived from `fields`, so after adding an entry there, `numbersOf` doesn't compile until it
 * returns the new number too.
 */
type FieldName = (typeof fields)[number]['name'];
type Numbers = Record<FieldName, string>;

/**
 * Missing numbers become '', so that the text fields get a text and the comparisons don't see a
 * difference between "missing" and "empty". `saveShop` gets this function as well, to read the
 * same three numbers from a shop's record.
 */
const numbersOf = ({businessSetting}: Business): Numbers => ({
  voiceNotificationNumber: businessSetting?.voiceNotificationNumber ?? '',
  voiceNotificationNumber2: businessSetting?.voiceNotificationNumber2 ?? '',
  voiceNotificationNumber3: businessSetting?.voiceNotificationNumber3 ?? '',
});

type ErrorKey = 'my_restaurant.error_mainphone' | 'my_restaurant.error_phone';

/** Returns the key of the error text. A number that is already stored is valid in any format. */
async function findError(name: FieldName, number: string, stored: string): Promise<ErrorKey | undefined> {
  // The second and third number may be cleared, even if one is stored; clearing the first is an
  // error.
  if (!number) return name === 'voiceNotificationNumber' ? 'my_restaurant.error_mainphone' : undefined;
  // The comparison comes first, so an unchanged number isn't passed to `isPhoneNumberValid` at
  // all.
  return number === stored || (await isPhoneNumberValid(number)) ? undefined : 'my_restaurant.error_phone';
}

/** The phone numbers for the platform's automatic calls and its customer service. */
export default function ContactInfo() {
  const shop = useRestaurant();
  return (
    <CustomSafeAreaView style={styles.screen}>
      {shop ? <NumbersForm business={shop} /> : <WaitingPage />}
    </CustomSafeAreaView>
  );
}

function NumbersForm({business}: {business: Business}) {
  const dispatch = useAppDispatch();
  const formId = useId();
  const guard = useRef<BackGuardHandle>(null);
  const mayEdit = useHasPermission('BIZINFO_MANAGE');
  // Saving compares this record with the newest one, to keep the changes of colleagues.
  const [shopAtOpening] = useState(business);
  // The state keeps its first value, so a newer `business` from the store neither overwrites what
  // staff have typed nor moves the basis of the comparisons.
  const [numbersAtOpening] = useState(() => numbersOf(shopAtOpening));
  const [numbers, setNumbers] = useState(numbersAtOpening);
  const [errors, setErrors] = useState<{[name in FieldName]?: ErrorKey}>({});
  // Compares texts, not key presses: typing a digit and deleting it again makes this false.
  const isChanged = fields.some(({name}) => numbers[name] !== numbersAtOpening[name]);

  const change = (name: FieldName, number: string) => {
    setNumbers(before => ({...before, [name]: number}));
    // The old error disappears with the first edit of its field. The new text isn't checked until
    // the next save.
    setErrors(before => ({...before, [name]: undefined}));
  };

  const [save, isSaving] = useOneAtATime(async () => {
    // Checks the numbers at the same time and returns pairs of name and error. With an empty first
    // number and two valid others, the first pair is ['voiceNotificationNumber',
    // 'my_restaurant.error_mainphone'] and the others hold `undefined`, which clears earlier
    // errors of those fields.
    const newErrors = await Promise.all(
      fields.map(async ({name}) => [name, await findError(name, numbers[name], numbersAtOpening[name])] as const),
    );
    setErrors(Object.fromEntries(newErrors));
    // Comes after `setErrors`, so staff see the errors of all fields at once and nothing is sent.
    if (newErrors.some(([, error]) => error)) return;
    const update = saveShop({
      formId,
      opened: shopAtOpening,
      edited: numbers,
      toRequest: numbersOf,
      // An empty text deletes a stored number. If there is none, the field isn't sent.
      send: (request, {id, businessSetting}) =>
        actionsChain.businessSettingUpdate({id, ...omitEmptyDeep(request, businessSetting)}),
    });
    const [, failure] = await execPromise(dispatch(update));
    // After a failure the form stays open with the typed numbers. `isChanged` can still be true
    // after a success, since it compares with the numbers at opening, so the way back goes through
    // the guard's own handle.
    if (!failure) guard.current?.back();
  });

  return (
    <>
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      <KeyboardForm contentContainerStyle={styles.page}>
        <AppText color={Gray[550]}>{t('settings.contact_info_help')}</AppText>
        {fields.map(({name, label}) => (
          <FormTextField
            key={name}
            $clearable
            $errorMessage={errors[name] && t(errors[name])}
            $label={t(label)}
            $onClearText={() => change(name, '')}
            autoCorrect={false}
            editable={mayEdit}
            keyboardType="phone-pad"
            onChangeText={number => change(name, number)}
            testID={`contactInfo_${name}`}
            value={numbers[name]}
          />
        ))}
      </KeyboardForm>
      <PermissionWrapper scope="BIZINFO_MANAGE">
        <ButtonBar onPress={() => save()} testID="contactInfo_save" text={t('settings.contact_info_save')} />
      </PermissionWrapper>
      <Saving visible={isSaving} />
    </>
  );
}

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, gap: Space.S16, padding: Space.S16},
});
