import {PROMOTION_COLORS} from '@/base/constants/promotions';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {type CounterDiscount, isAmount, isDiscountAbovePrice, noDiscount} from '@/shared/promotions/counter/discount';
import {DiscountTarget, DiscountType, PromotionType} from '@/shared/promotions/kinds';
import type {SentPhoto} from '@/store/operations/image';

export type StoreFrontForm = {
  /** The photo. Without one, `color` is shown, or a default colour. */
  imageUrl: string;
  color: string;
  name: string;
  target?: DiscountTarget;
  discount: CounterDiscount;
  menuItems: LoadedMenuItem[];
};

export const emptyForm: StoreFrontForm = {imageUrl: '', color: '', name: '', discount: noDiscount, menuItems: []};

/** Returns the discount on each item. A discount on the whole bill leaves the prices of the items as they are. */
export const itemDiscount = ({target, discount}: StoreFrontForm) =>
  target === DiscountTarget.Menu ? discount : noDiscount;

export const hasExcessiveDiscount = (form: StoreFrontForm) =>
  isDiscountAbovePrice(itemDiscount(form), form.menuItems, PromotionType.Offline);

export function findMissing({name, target, discount, menuItems}: StoreFrontForm): (keyof StoreFrontForm)[] {
  // The rule `Replace` sets a new price for single items, so it is invalid for a bill. It stays in the form, in case
  // staff switch back to single items.
  const hasValidRule = target !== DiscountTarget.Bill || discount.rule !== DiscountType.Replace;
  const isFilled = {
    name: name.trim() !== '',
    target: Boolean(target),
    discount: hasValidRule && isAmount(discount.amount),
    menuItems: menuItems.length > 0,
  };
  return (['name', 'target', 'discount', 'menuItems'] as const).filter(field => !isFilled[field]);
}

export const formToRequest = (form: StoreFrontForm, photo?: SentPhoto) => ({
  name: form.name,
  type: form.target,
  color: (form.color || PROMOTION_COLORS[0]).slice(1),
  discountType: form.discount.rule,
  discountAmount: Number(form.discount.amount),
  menuGroupIds: [],
  menuItemIds: form.menuItems.map(({id}) => id),
  photoId: photo?.id,
  isActive: true,
});
