import {useState} from 'react';

import {FormTextField, type FormTextFieldProps} from './FormTextField';

type Props = FormTextFieldProps & {
  /** Its height while it is empty. */
  minHeight?: number;
};

/** For a text of several lines: as high as the text. */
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
