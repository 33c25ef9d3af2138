import {getComboPromotionMultichannelEnabled} from '@/config/flags';
import {dateLib} from '@/i18n/dates';
import type {CreateMenuComboPromotionItemInput} from '@/services/graphql/types.generated';
import type {MenuItem} from '@/shared/menu/menuRecords';
import type {ComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import type {SmpPromotionFormPage} from '@/shared/promotions/state/smpPromotionFormPage';

/** What a form says besides price and dates. 0 is no limit. */
export type DiscountTerms = {
  noExpired: boolean;
  quota: number;
  limitPerOrder: number;
  limitPerUser: number;
  enable: boolean;
};

/** A discount runs for whole days. */
export const startOfDay = (day?: Date) => dateLib(day).startOf('day').valueOf();
export const endOfDay = (day?: Date) => dateLib(day).endOf('day').valueOf();

const discountOf = ({discountType, discount, startDate, endDate}: SmpPromotionFormPage, terms: DiscountTerms) => ({
  ...terms,
  discountType,
  discountAmount: Number(discount),
  startDate: startOfDay(startDate),
  endDate: endOfDay(terms.noExpired ? undefined : endDate),
});

/** A discount on an item of the menu. */
export function menuDiscountRequest(form: SmpPromotionFormPage, menu: MenuItem, terms: DiscountTerms) {
  const {endDate, ...discount} = discountOf(form, terms);
  return {...discount, menuItemGid: menu.gid, ...(!terms.noExpired && {endDate})};
}

const inLanguages = (texts: MenuItem['name'] | MenuItem['description']) => ({
  primary: texts?.primary ?? '',
  thai: texts?.thai ?? '',
  english: texts?.english ?? '',
});

/** A new item for the menu, with its discount. Unlike the discount alone, it always has an end, if only for show. */
export function comboRequest(
  form: SmpPromotionFormPage,
  menu: MenuItem,
  {partnerConfig}: ComboPromotionPage,
  terms: DiscountTerms,
): Omit<CreateMenuComboPromotionItemInput, 'restaurantId'> {
  const {restaurantId, unit, price, selfPickupPrice} = menu;
  return {
    partnerId: partnerConfig?.partnerId,
    partnerName: partnerConfig?.partnerName,
    menuItem: {
      restaurantId,
      name: inLanguages(menu.name),
      description: inLanguages(menu.description),
      photoId: menu.photo?.id,
      price: price?.exact,
      ...(getComboPromotionMultichannelEnabled() && {selfPickupPrice: selfPickupPrice?.exact ?? price?.exact}),
      propertyIds: menu.properties.map(({id}) => id),
      recommended: false,
      unit: {unitCount: unit?.unitCount ?? 0, unitId: unit?.unitId ?? '', unitSize: unit?.unitSize ?? 0},
      menuGroupIds: menu.menuGroupIds,
    },
    selfMenuPromotion: {...discountOf(form, terms), restaurantId, menuItemId: menu.gid, refKey: ''},
  };
}
