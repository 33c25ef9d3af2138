import {i18n} from '@/i18n/i18n';

/** Formats a price, as "฿1,234.5". Returns an empty text if it isn't a number. */
export const formatPrice = (price: string | number | null | undefined): string =>
  price === '' || price === null || Number.isNaN(Number(price))
    ? ''
    : i18n.numberToCurrency(price ?? '', {format: '%u%n', unit: '฿', stripInsignificantZeros: true});
