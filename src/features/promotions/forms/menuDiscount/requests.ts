import {getComboPromotionMultichannelEnabled} from '@/config/flags';
import {dateLib} from '@/i18n/dates';
import type {CreateMenuComboPromotionItemInput} from '@/services/graphql/types.generated';
import type {MenuItem} from '@/shared/menu/menuRecords';
import type {ComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import type {SmpPromotionFormPage} from '@/shared/promotions/state/smpPromotionFormPage';

/** The terms of a discount besides its amount and dates. 0 means no limit. */
export type DiscountTerms = {
  /** True if the discount has no end. */
  noExpired: boolean;
  quota: number;
  limitPerOrder: number;
  limitPerUser: number;
  enable: boolean;
};

/** A discount runs for whole days. `day`: today by default. */
export const startOfDay = (day?: Date) => dateLib(day).startOf('day').valueOf();
export const endOfDay = (day?: Date) => dateLib(day).endOf('day').valueOf();

const discountOf = ({discountType, discount, startDate}: SmpPromotionFormPage, terms: DiscountTerms) => ({
  ...terms,
  discountType,
  discountAmount: Number(discount),
  startDate: startOfDay(startDate),
});

export function menuDiscountRequest(form: SmpPromotionFormPage, item: MenuItem, terms: DiscountTerms) {
  return {
    ...discountOf(form, terms),
    menuItemGid: item.gid,
    ...(!terms.noExpired && {endDate: endOfDay(form.endDate)}),
  };
}

const inLanguages = (texts: MenuItem['name'] | MenuItem['description']) => ({
  primary: texts?.primary ?? '',
  thai: texts?.thai ?? '',
  english: texts?.english ?? '',
});

/**
 * Returns the request for a combo: a new menu item with its discount. If the discount has no end, the `endDate` in the
 * request has no effect.
 */
export function comboRequest(
  form: SmpPromotionFormPage,
  item: MenuItem,
  {partnerConfig}: ComboPromotionPage,
  terms: DiscountTerms,
): Omit<CreateMenuComboPromotionItemInput, 'restaurantId'> {
  const {restaurantId, unit, price, selfPickupPrice} = item;
  return {
    partnerId: partnerConfig?.partnerId,
    partnerName: partnerConfig?.partnerName,
    menuItem: {
      restaurantId,
      name: inLanguages(item.name),
      description: inLanguages(item.description),
      photoId: item.photo?.id,
      price: price?.exact,
      ...(getComboPromotionMultichannelEnabled() && {selfPickupPrice: selfPickupPrice?.exact ?? price?.exact}),
      propertyIds: item.properties.map(({id}) => id),
      recommended: false,
      unit: {unitCount: unit?.unitCount ?? 0, unitId: unit?.unitId ?? '', unitSize: unit?.unitSize ?? 0},
      menuGroupIds: item.menuGroupIds,
    },
    selfMenuPromotion: {
      ...discountOf(form, terms),
      endDate: endOfDay(terms.noExpired ? undefined : form.endDate),
      restaurantId,
      menuItemId: item.gid,
      refKey: '',
    },
  };
}
