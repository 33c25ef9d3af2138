/*
 * Shows an input for each phone number of the form, and a button to add another one. Numbers and
 * error messages are two lists in the store that belong together by index, so each edit here
 * writes both. The button appears only when the first number is complete.
 */
import {useEffect, useState} from 'react';

import {isPhoneNumberValid} from '@/base/phone';
import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {Gray, Orange} from '@/ui/tokens';
import {useContactForm} from './useContactForm';

/**
 * Limits only the button: with three numbers it disappears, but a longer stored list is still
 * shown in full.
 */
const MAX_NUMBERS = 3;

/** True if the number is valid and has ten digits. Only then can the user add another one. */
function useIsComplete(number: string) {
  // The number itself in place of `true`: the result doesn't count for what the user types next.
  const [completeNumber, setCompleteNumber] = useState<string>();
  // The check is asynchronous. If the user types on before it ends, the cleanup makes its late
  // result count for nothing.
  useEffect(() => {
    if (number.length !== 10) return undefined;
    let isCurrent = true;
    void isPhoneNumberValid(number).then(isValid => isCurrent && isValid && setCompleteNumber(number));
    return () => {
      isCurrent = false;
    };
  }, [number]);
  // After `0812345678` was found valid, typing `0812345679` makes this false at once, until the
  // new number has passed its own check.
  return completeNumber === number;
}

export function PhoneNumbers() {
  const [{phoneNumbers}, change] = useContactForm();
  const {value: numbers, errorMessage: messages} = phoneNumbers;
  const isFirstComplete = useIsComplete(numbers[0]?.number ?? '');

  const setNumber = (index: number) => (number: string) =>
    change({
      phoneNumbers: {
        value: numbers.toSpliced(index, 1, {number}),
        errorMessage: messages.toSpliced(index, 1, undefined),
      },
    });
  // Offered from the second input on, so the first one always remains. Removing a number also
  // clears the messages of the others.
  const remove = (index: number) => () => {
    const value = numbers.toSpliced(index, 1);
    change({phoneNumbers: {value, errorMessage: value.map(() => undefined)}});
  };
  const add = () => change({phoneNumbers: {value: [...numbers, {number: ''}], errorMessage: [...messages, undefined]}});
  return (
    <>
      {numbers.map(({number}, index) => (
        <FormTextField
          key={index}
          $endIcon={index > 0 && <Icon name="Close" width={18} height={18} color={Gray[500]} />}
          $endIconLabel={t('common.delete')}
          $errorMessage={messages[index]}
          $label={t('my_restaurant.editContact.phonePlaceholder')}
          $onPressEndIcon={remove(index)}
          keyboardType="phone-pad"
          onChangeText={setNumber(index)}
          testID={`editContact_phone${index}`}
          value={number}
        />
      ))}
      {isFirstComplete && numbers.length < MAX_NUMBERS && (
        <AppButton
          mode="secondary"
          size="medium"
          onPress={add}
          startIcon={<Icon name="Add" width={20} height={20} color={Orange[600]} />}
          testID="editContact_addPhone"
          text={t('my_restaurant.editContact.addPhone')}
        />
      )}
    </>
  );
}
