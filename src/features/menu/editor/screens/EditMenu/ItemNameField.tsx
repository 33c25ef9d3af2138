import type {ReactNode} from 'react';
import {MAX_MENU_NAME_LENGTH} from '@/base/constants/limits';
import {FormTextField, type FormTextFieldProps} from '@/ui/FormTextField';
import {nameFault} from '../../nameFault';
import type {ItemForm} from '../../state/editMenuPage';
import {useChangeItemForm, useItemFormFields} from '../../useItemForm';

export type NameKey = 'primaryName' | 'thaiName' | 'englishName';

type CommonProps = {
  /** The form as it was filled when the editor opened. Its names are always valid. */
  openedForm: ItemForm;
  /** Called after staff have changed the name in the form. */
  onTyped: (key: NameKey, name: string) => void;
  /** Called after staff have pressed the button that clears the name. */
  onCleared: (key: NameKey) => void;
};

type Props = CommonProps & FormTextFieldProps & {nameKey: NameKey};

/** The props of `TranslatedNames` and `PlainNames`. */
export type NamesProps = {
  /** For the fields of all names. */
  commonProps: CommonProps;
  /** Only for the field of the main name. */
  mainNameProps: FormTextFieldProps;
  /** Shown below the main name. */
  suggestions: ReactNode;
};

/** The field for one of the item's names. */
export function ItemNameField({nameKey, openedForm, onTyped, onCleared, ...fieldProps}: Props) {
  const change = useChangeItemForm();
  const {
    [nameKey]: name,
    isBundleMenu,
    isMartPharmacy,
    isPartnerMenu,
  } = useItemFormFields(nameKey, 'isBundleMenu', 'isMartPharmacy', 'isPartnerMenu');
  return (
    <FormTextField
      $clearable
      $errorMessage={nameFault(name.value, openedForm[nameKey].value) ?? name.errorMessage}
      $maxLength={MAX_MENU_NAME_LENGTH}
      $onClearText={() => {
        change({[nameKey]: {value: ''}});
        onCleared(nameKey);
      }}
      editable={!isPartnerMenu && !isBundleMenu && !isMartPharmacy}
      onChangeText={value => {
        change({[nameKey]: {value}});
        onTyped(nameKey, value);
      }}
      value={name.value}
      {...fieldProps}
    />
  );
}
