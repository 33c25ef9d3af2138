import {useState} from 'react';

import {FormTextField, type FormTextFieldProps} from './FormTextField';

type Props = FormTextFieldProps & {
  /** Height of the empty field. */
  minHeight?: number;
};

/** A field for several lines of text. Grows with the text. */
export function GrowingField({minHeight = 44, ...field}: Props) {
  const [height, setHeight] = useState(minHeight);
  return (
    <FormTextField
      multiline
      $inputStyle={{height}}
      onContentSizeChange={({nativeEvent}) => setHeight(Math.max(minHeight, nativeEvent.contentSize.height))}
      {...field}
    />
  );
}
