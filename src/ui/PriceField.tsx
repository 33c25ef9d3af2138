import {useState} from 'react';

import {checkPriceBaht} from '@/base/validators';

import {FormTextField, type FormTextFieldProps} from './FormTextField';

type Props = Omit<FormTextFieldProps, 'value'> & {
  /** What the owner keeps, as text or as number. */
  value?: string | number | null;
  /** Hears the accepted text as a number, 0 for none. `onChangeText` hears the text itself. */
  onChangePrice?: (price: number) => void;
  /** Stands at once in place of any higher amount. */
  highest?: number;
};

/**
 * A text field for amounts. It shows what was typed until it is left, whatever its owner makes of it: kept as a number,
 * "12." would lose its point, and the next key would make 125 of 12.5. Text that is no price is dropped.
 */
export function PriceField({
  value,
  onChangeText,
  onChangePrice,
  highest = Infinity,
  onBlur,
  $onClearText,
  ...rest
}: Props) {
  const [typed, setTyped] = useState<string>();

  const change = (input: string) => {
    if (!checkPriceBaht(input)) return;
    const text = Number(input) > highest ? String(highest) : input;
    setTyped(text);
    onChangeText?.(text);
    onChangePrice?.(Number(text) || 0);
  };
  return (
    <FormTextField
      keyboardType="decimal-pad"
      {...rest}
      $onClearText={() => {
        setTyped(undefined);
        $onClearText?.();
      }}
      onBlur={event => {
        setTyped(undefined);
        onBlur?.(event);
      }}
      onChangeText={change}
      value={typed ?? String(value ?? '')}
    />
  );
}
