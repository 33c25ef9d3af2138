import {type ComponentProps, useState} from 'react';

import {formatPrice} from '@/shared/menu/formatPrice';
import {PriceField} from '@/ui/PriceField';

type Props = ComponentProps<typeof PriceField> & {
  value: string;
  onChangeText: (price: string) => void;
  /** Stands before the price, but not while it is being typed. */
  sign?: string;
};

/** A price in whole baht. Without its point, "12.50" would become 1250. */
export function WholePriceField({value, onChangeText, sign = '', ...rest}: Props) {
  const [isWriting, setIsWriting] = useState(false);
  return (
    <PriceField
      {...rest}
      onBlur={() => setIsWriting(false)}
      onChangeText={typed => onChangeText(typed.replace(/\..*/, ''))}
      onFocus={() => setIsWriting(true)}
      value={isWriting || !value ? value : sign + formatPrice(value)}
    />
  );
}
