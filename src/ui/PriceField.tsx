import {useState} from 'react';

import {checkPriceBaht, checkPriceNonDecimalBaht} from '@/base/validators';

import {FormTextField, type FormTextFieldProps} from './FormTextField';

type Props = Omit<FormTextFieldProps, 'value'> & {
  /** What the owner keeps, as text or as number. */
  value?: string | number | null;
  /**
   * Hears the accepted text as a number. An emptied field has no price: it goes on with the one from before it was entered.
   * `onChangeText` hears the text itself.
   */
  onChangePrice?: (price: number) => void;
  /** Stands at once in place of any higher amount. */
  highest?: number;
  /** The field doesn't take a point, nor what is typed after it: 9.5 would be 95. */
  isWhole?: boolean;
  /** How the value looks while nobody writes in the field: "฿1,500". */
  format?: (value: string) => string;
};

/** Some regions' keyboards have a comma in place of the point. Before three digits it parts the thousands. */
const decimalComma = /^\d*,\d{0,2}$/;

const wholePart = (text: string) => text.replace(/[.,].*/, '');

/**
 * A text field for amounts. It shows what was typed until it is left, whatever its owner makes of it: kept as a number,
 * "12." would lose its point, and the next key would make 125 of 12.5. Text that is no amount is dropped.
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
  /** What it had when somebody began to write in it. */
  const [entered, setEntered] = useState<string>();
  const [typed, setTyped] = useState<string>();
  const kept = String(value ?? '');
  const shown = isWhole ? typed && wholePart(typed) : typed;
  // Phones leave a field its focus when another choice closes it.
  if (!editable && typed !== undefined) setTyped(undefined);

  const change = (input: string) => {
    // Pasted from a bill: "฿1,250.50".
    const written = input.replace(/[฿\s]/g, '');
    // Whole baht have thousands, and no satang; a percentage has neither.
    const hasDecimalComma = (!isWhole || highest < 1000) && decimalComma.test(written);
    const amount = written.replace(/,/g, hasDecimalComma ? '.' : '');
    if (!checkPriceBaht(amount) || (isWhole && !checkPriceNonDecimalBaht(wholePart(amount)))) return;
    // Of "9.5" a whole field shows "9". Another digit typed there belongs behind the point, and must not make 95 of it.
    if (isWhole && shown && /[.,]/.test(typed ?? '') && amount.slice(0, -1) === shown) return;
    const text = Number(amount) > highest ? String(highest) : amount;
    const counted = isWhole ? wholePart(text) : text;
    // The next key may make "1,500" of "1,50".
    setTyped(hasDecimalComma && text === amount ? written : text);
    onChangeText?.(counted);
    onChangePrice?.(Number(/\d/.test(counted) ? counted : (entered ?? kept)));
  };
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
        setEntered(undefined);
        setTyped(undefined);
        onBlur?.(event);
      }}
      onChangeText={change}
      onFocus={event => {
        setEntered(kept);
        onFocus?.(event);
      }}
      value={shown ?? (entered === undefined ? format(kept) : kept)}
    />
  );
}
