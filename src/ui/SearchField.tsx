import {t} from '@/i18n/i18n';

import {FormTextField, type FormTextFieldProps} from './FormTextField';
import {Icon} from './Icon';
import {Gray} from './tokens';

type Props = Pick<FormTextFieldProps, 'autoFocus' | 'inputMode'> & {
  value: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  testID: string;
  /** Test id of the cross that clears the field. */
  clearID?: string;
};

/** A text field for a search, with a cross that clears it. */
export const SearchField = ({
  value,
  onChangeText,
  placeholder,
  testID,
  clearID = `${testID}_clear`,
  ...input
}: Props) => (
  <FormTextField
    // Props without `$` go to the text input.
    {...input}
    $endIcon={value !== '' && <Icon name="CloseCircle" width={20} height={20} color={Gray[500]} testID={clearID} />}
    $endIconLabel={t('common.delete')}
    $hideLabel
    $label={placeholder}
    $onPressEndIcon={() => onChangeText('')}
    $startIcon={<Icon name="Search" width={20} height={20} color={Gray[400]} />}
    onChangeText={onChangeText}
    testID={testID}
    value={value}
  />
);
