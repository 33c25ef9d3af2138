import {useLayoutEffect, useRef, useState} from 'react';
import {type TextInput, useWindowDimensions} from 'react-native';

import {FormTextField, type FormTextFieldProps} from './FormTextField';

/** Returns the height that the text of the input needs, or 0 if the screen is hidden. */
function measureText(input: HTMLElement): number {
  // `scrollHeight` is never less than the input's own height, so set this height to 0 for the measurement.
  const {style} = input;
  const before = style.height;
  style.height = '0';
  const needed = input.scrollHeight;
  style.height = before;
  return needed;
}

/** A field for several lines of text. Grows with the text. */
export function GrowingField({minHeight = 44, ...field}: FormTextFieldProps & {minHeight?: number}) {
  const input = useRef<TextInput & HTMLElement>(null);
  const [height, setHeight] = useState(minHeight);
  const {width} = useWindowDimensions();
  useLayoutEffect(() => {
    if (!input.current) return;
    const needed = measureText(input.current);
    if (needed > 0) setHeight(Math.max(minHeight, needed));
  }, [field.value, minHeight, width]);
  return <FormTextField ref={input} multiline $inputStyle={{height}} {...field} />;
}
