import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {NO_ROUNDING} from '@/shared/finance/rounding';
import {VatType} from '@/shared/orders/orderKinds';
import type {Business} from '@/store/business';

import {emptyPage, type VatAndServiceChargePage} from '../../state/vatAndServiceChargePage';

/** The country's VAT rate. */
const VAT_PERCENT = 7;

type Setting = NonNullable<NonNullable<Business['restaurantSetting']>['setting']>;

export const toForm = ({vat, vatType, serviceCharge, roundingType}: Setting): Partial<VatAndServiceChargePage> => ({
  vatActive: Boolean(vat),
  vatType: vatType ?? VatType.INCLUSIVE,
  serviceChargeActive: Boolean(serviceCharge),
  serviceCharge: serviceCharge ? {value: String(serviceCharge)} : emptyPage.serviceCharge,
  roundingType: roundingType ?? NO_ROUNDING,
});

export const toSetting = (page: VatAndServiceChargePage) => ({
  serviceCharge: page.serviceChargeActive ? Number(formatNumber(page.serviceCharge.value, '0[.]00')) : 0,
  vat: page.vatActive ? VAT_PERCENT : 0,
  vatType: page.vatType,
  roundingType: page.roundingType,
});

/** Returns the shop's setting in the format of `toSetting`, to compare it with the form. */
export function getStoredSetting(shop: Business | undefined) {
  const setting = shop?.restaurantSetting?.setting;
  return toSetting({...emptyPage, ...(setting && toForm(setting))});
}

/** Returns an error message for an invalid service charge. 0 is invalid: staff use the switch to charge nothing. */
export function findRateFault(rate: string, maxPercent: number): string | undefined {
  if (!(Number(rate) > 0)) return t('common.required');
  return Number(rate) > maxPercent ? t('vatAndServiceCharge.serviceChargeError', {value: maxPercent}) : undefined;
}

/** Rounds, since 0.07 * 100 is 7.000000000000001 in JavaScript. */
export const toPercent = (ratio: number) => Math.round(ratio * 10_000) / 100;
