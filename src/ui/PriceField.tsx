import {useState} from 'react';

import {FormTextField, type FormTextFieldProps} from './FormTextField';
import {readAmount, wholePart} from './readAmount';

type Props = Omit<FormTextFieldProps, 'value'> & {
  /** The amount, as text or as number. */
  value?: string | number | null;
  /** Called with the price after each change. For an empty field, this is the price from before the focus. */
  onChangePrice?: (price: number) => void;
  /** Replaces any higher amount at once. */
  highest?: number;
  /** Ignores a decimal point and the digits behind it, so that "9.5" doesn't become 95. */
  isWhole?: boolean;
  /** How the value looks while the field isn't focused, such as "฿1,500". */
  format?: (value: string) => string;
};

/**
 * A text field for amounts. Ignores other text. While the user types, the field shows the text as typed, not `value`:
 * as a number, "12." would lose its point at once, and a typed 12.5 would end as 125.
 */
export function PriceField({
  value,
  onChangeText,
  onChangePrice,
  highest = Infinity,
  isWhole = false,
  format = text => text,
  editable = true,
  onFocus,
  onBlur,
  $onClearText,
  ...rest
}: Props) {
  /** The value when the field was focused. Undefined while it isn't focused. */
  const [valueOnFocus, setValueOnFocus] = useState<string>();
  /** The text as the user has typed it. Undefined until the first change after a focus. */
  const [typed, setTyped] = useState<string>();
  const currentValue = String(value ?? '');
  const shownTyped = isWhole ? typed && wholePart(typed) : typed;
  // On phones, a field that becomes read-only keeps its focus, so `onBlur` doesn't clear the typed text.
  if (!editable && typed !== undefined) setTyped(undefined);

  const report = (amount: string) => {
    const accepted = isWhole ? wholePart(amount) : amount;
    const hasDigit = /\d/.test(accepted);
    const priceBeforeFocus = valueOnFocus ?? currentValue;
    onChangeText?.(accepted);
    onChangePrice?.(Number(hasDigit ? accepted : priceBeforeFocus));
  };

  // After "9." a whole field shows "9". The next digit belongs behind the point, and must not make 95 of 9.
  const isDigitBehindPoint = (amount: string) => {
    const hasTypedPoint = isWhole && /[.,]/.test(typed ?? '');
    return hasTypedPoint && Boolean(shownTyped) && amount.slice(0, -1) === shownTyped;
  };

  const change = (input: string) => {
    const read = readAmount(input, {isWhole, highest});
    if (!read || isDigitBehindPoint(read.amount)) return;
    const isTooHigh = Number(read.amount) > highest;
    setTyped(isTooHigh ? String(highest) : read.text);
    report(isTooHigh ? String(highest) : read.amount);
  };

  const isFocused = valueOnFocus !== undefined;
  return (
    <FormTextField
      keyboardType={isWhole ? 'number-pad' : 'decimal-pad'}
      {...rest}
      editable={editable}
      $onClearText={() => {
        setTyped(undefined);
        $onClearText?.();
      }}
      onBlur={event => {
        setValueOnFocus(undefined);
        setTyped(undefined);
        onBlur?.(event);
      }}
      onChangeText={change}
      onFocus={event => {
        setValueOnFocus(currentValue);
        onFocus?.(event);
      }}
      value={shownTyped ?? (isFocused ? currentValue : format(currentValue))}
    />
  );
}
