import {i18n} from '@/i18n/i18n';

/** A price as it is shown: "฿1,234.5". Nothing for what is no number. */
export const formatPrice = (price: string | number | null | undefined): string =>
  price === '' || price === null || Number.isNaN(Number(price))
    ? ''
    : i18n.numberToCurrency(price ?? '', {format: '%u%n', unit: '฿', stripInsignificantZeros: true});
