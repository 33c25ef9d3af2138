import {PROMOTION_COLORS} from '@/base/constants/promotions';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {type CounterDiscount, isAmount, noDiscount} from '@/shared/promotions/counter/discount';
import {DiscountTarget, DiscountType} from '@/shared/promotions/kinds';
import type {SentPhoto} from '@/store/operations/image';

export type StoreFrontForm = {
  /** A photo or a colour, or neither. */
  imageUrl: string;
  color: string;
  name: string;
  type?: DiscountTarget;
  discount: CounterDiscount;
  menuItems: LoadedMenuItem[];
};

export const emptyForm: StoreFrontForm = {imageUrl: '', color: '', name: '', discount: noDiscount, menuItems: []};

/** Only items get a new price: a bill loses that rule. */
export const withType = (type: DiscountTarget, {discount}: StoreFrontForm): Partial<StoreFrontForm> =>
  type === DiscountTarget.Bill && discount.rule === DiscountType.Replace ? {type, discount: noDiscount} : {type};

export function findMissing({name, type, discount, menuItems}: StoreFrontForm): (keyof StoreFrontForm)[] {
  const isThere = {
    name: name.trim() !== '',
    type: Boolean(type),
    discount: isAmount(discount.amount),
    menuItems: menuItems.length > 0,
  };
  return (['name', 'type', 'discount', 'menuItems'] as const).filter(field => !isThere[field]);
}

export const toPromotion = (form: StoreFrontForm, photo?: SentPhoto) => ({
  name: form.name,
  type: form.type,
  color: (form.color || PROMOTION_COLORS[0]).slice(1),
  discountType: form.discount.rule,
  discountAmount: Number(form.discount.amount),
  menuGroupIds: [],
  menuItemIds: form.menuItems.map(({id}) => id),
  photoId: photo?.id,
  isActive: true,
});
