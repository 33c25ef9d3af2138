/*
 * Shows one text field for each phone number and lets the user edit, clear, remove and add
 * numbers. It keeps no state: each action builds new arrays of rows and faults and hands both to
 * `onChange`, and the parent passes them back as props. The two arrays match by index, so an
 * action that moves rows must move their faults too.
 */
import type {RefObject} from 'react';
import {StyleSheet, type TextInput, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';
import {RemoveRow} from '../../steps/RemoveRow';
import type {Fault, PhoneNumber} from './contactNumbers';

/**
 * At this count the button to add a row disappears. A longer list from the server still shows in
 * full.
 */
const MAX_NUMBERS = 4;

type Props = {
  /** At least one. */
  rows: PhoneNumber[];
  /** The error of each row. */
  faults: Fault[];
  onChange: (rows: PhoneNumber[], faults: Fault[]) => void;
  /** Gets the text field of each row, so that the page can focus it. */
  fields: RefObject<(TextInput | null)[]>;
};

/** The numbers that customers can call, with buttons to add and remove them. */
export function PhoneNumberRows({rows, faults, onChange, fields}: Props) {
  const changeNumber = (index: number, number: string) => {
    // Another row may have been a duplicate of this number, so remove all errors.
    onChange(rows.toSpliced(index, 1, {number}), []);
  };
  // An empty field can't be a duplicate, so only its own error goes. If `faults` is empty, this
  // gives one undefined entry, which still means no error.
  const clearNumber = (index: number) =>
    onChange(rows.toSpliced(index, 1, {number: ''}), faults.toSpliced(index, 1, undefined));
  // Later errors move up with their numbers. Removing index 1 from undefined, `empty`, `valid`
  // leaves undefined, `valid`.
  const removeNumber = (index: number) => onChange(rows.toSpliced(index, 1), faults.toSpliced(index, 1));
  // `faults` gets no entry for the new row, so looking it up gives undefined, which is no error.
  const addNumber = () => onChange([...rows, {number: ''}], faults);

  // The remove button needs a second row, which keeps the list from becoming empty. Adding needs
  // text in the last row, so blank rows can't pile up.
  return (
    <>
      {rows.map(({number}, index) => {
        const fault = faults[index];
        return (
          <View key={index} style={styles.row}>
            <FormTextField
              ref={field => {
                // React passes null when a row goes away, so the parent must expect null when it
                // sets the focus.
                fields.current[index] = field;
              }}
              $clearable
              $errorMessage={fault && t(`onboarding.autocall.errorMessage.${fault}`)}
              $label={t('onboarding.autocall.restaurantPhoneNumberPlaceholder')}
              $onClearText={() => clearNumber(index)}
              $width="auto"
              keyboardType="phone-pad"
              onChangeText={text => changeNumber(index, text)}
              style={styles.field}
              testID={`onboarding_business_number_${index}`}
              value={number ?? ''}
            />
            {rows.length > 1 && (
              <RemoveRow onPress={() => removeNumber(index)} testID={`onboarding_remove_business_number_${index}`} />
            )}
          </View>
        );
      })}
      {rows.length < MAX_NUMBERS && (
        <AppButton
          mode="flat"
          size="small"
          disabled={!rows.at(-1)?.number}
          onPress={addNumber}
          startIcon={<Icon name="Add" width={16} height={16} color={Gray[700]} />}
          style={styles.add}
          testID="onboarding_add_business_number"
          text={t('onboarding.autocall.addMoreNumber')}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S8},
  field: {flex: 1},
  add: {alignSelf: 'flex-start'},
});
