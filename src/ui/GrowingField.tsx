import {useState} from 'react';

import {FormTextField, type FormTextFieldProps} from './FormTextField';

type Props = FormTextFieldProps & {
  /** Its height while it is empty. */
  lowest?: number;
};

/** For a text of several lines: as high as the text. */
export function GrowingField({lowest = 44, ...field}: Props) {
  const [height, setHeight] = useState(lowest);
  return (
    <FormTextField
      multiline
      $inputStyle={{height}}
      onContentSizeChange={({nativeEvent}) => setHeight(Math.max(lowest, nativeEvent.contentSize.height))}
      {...field}
    />
  );
}
