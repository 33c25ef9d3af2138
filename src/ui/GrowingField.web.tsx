import {useLayoutEffect, useRef, useState} from 'react';
import {type TextInput, useWindowDimensions} from 'react-native';

import {FormTextField, type FormTextFieldProps} from './FormTextField';

/** For a text of several lines: as high as the text. */
export function GrowingField({minHeight = 44, ...field}: FormTextFieldProps & {minHeight?: number}) {
  const input = useRef<TextInput & HTMLElement>(null);
  const [height, setHeight] = useState(minHeight);
  const {width} = useWindowDimensions();
  useLayoutEffect(() => {
    if (!input.current) return;
    const {style} = input.current;
    const before = style.height;
    // Browsers call no text lower than its field, and nothing high behind another screen.
    style.height = '0';
    const needed = input.current.scrollHeight;
    style.height = before;
    if (needed > 0) setHeight(Math.max(minHeight, needed));
  }, [field.value, minHeight, width]);
  return <FormTextField ref={input} multiline $inputStyle={{height}} {...field} />;
}
