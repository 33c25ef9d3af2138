import {useLayoutEffect, useRef, useState} from 'react';
import {type TextInput, useWindowDimensions} from 'react-native';

import {FormTextField, type FormTextFieldProps} from './FormTextField';

/** A field for several lines of text. Grows with the text. */
export function GrowingField({minHeight = 44, ...field}: FormTextFieldProps & {minHeight?: number}) {
  const input = useRef<TextInput & HTMLElement>(null);
  const [height, setHeight] = useState(minHeight);
  const {width} = useWindowDimensions();
  useLayoutEffect(() => {
    if (!input.current) return;
    const {style} = input.current;
    const before = style.height;
    // `scrollHeight` is never less than the field's own height, so set this height to 0 for the measurement. On hidden
    // screens, `scrollHeight` is 0 and says nothing.
    style.height = '0';
    const needed = input.current.scrollHeight;
    style.height = before;
    if (needed > 0) setHeight(Math.max(minHeight, needed));
  }, [field.value, minHeight, width]);
  return <FormTextField ref={input} multiline $inputStyle={{height}} {...field} />;
}
