import {PROMOTION_COLORS} from '@/base/constants/promotions';
import {moreThanZero} from '@/base/validators';
import {dateLib} from '@/i18n/dates';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {type CounterDiscount, isAmount, isDiscountAbovePrice, noDiscount} from '@/shared/promotions/counter/discount';
import {DiscountType, PromotionType, RedeemableItemType} from '@/shared/promotions/kinds';
import type {SentPhoto} from '@/store/operations/image';

/** The form for an item that members get for their points. Numbers are stored as typed. */
export type ItemForm = {
  /** The item has a photo or a colour, or neither. */
  imageUrl: string;
  color: string;
  name: string;
  description: string;
  point: string;
  rewardRule?: RedeemableItemType;
  discount: CounterDiscount;
  menuItems: LoadedMenuItem[];
  startDate?: Date;
  endDate?: Date;
  isLimited: boolean;
  /** How often the item can be redeemed. */
  numberOfQuota: string;
  active: boolean;
};

export type FieldName = keyof ItemForm;

export const emptyForm: ItemForm = {
  imageUrl: '',
  color: '',
  name: '',
  description: '',
  point: '',
  discount: noDiscount,
  menuItems: [],
  isLimited: false,
  numberOfQuota: '',
  active: true,
};

const {Menu, Discount, Bill} = RedeemableItemType;

/** If only one day is chosen, makes it the first and the last day. */
export const fillPeriod = ({startDate, endDate}: Pick<ItemForm, 'startDate' | 'endDate'>): Partial<ItemForm> => ({
  startDate: startDate ?? endDate,
  endDate: endDate ?? startDate,
});

/** Without the point-of-sale service, the photo and the name say what members get. */
function findFaultsWithoutPos({imageUrl, name, point}: ItemForm): FieldName[] {
  const isWrong = {imageUrl: !imageUrl, name: !name.trim(), point: !(Number(point) > 0)};
  return (['imageUrl', 'name', 'point'] as const).filter(field => isWrong[field]);
}

/** The page only shows delivery prices, so a discount that fits these is accepted, even if a counter price is lower. */
export function hasExcessiveDiscount({discount, menuItems}: ItemForm): boolean {
  const isAboveDeliveryPrice = isDiscountAbovePrice(discount, menuItems, PromotionType.CRM);
  const isAboveCounterPrice = isDiscountAbovePrice(discount, menuItems, PromotionType.Offline);
  return isAboveDeliveryPrice && isAboveCounterPrice;
}

function findPosFaults(form: ItemForm): FieldName[] {
  const {rewardRule} = form;
  const needsDiscount = rewardRule === Discount || rewardRule === Bill;
  const needsMenuItems = rewardRule === Discount || rewardRule === Menu;
  const isWrong = {
    name: !form.name.trim(),
    point: !moreThanZero(form.point),
    rewardRule: !rewardRule,
    discount: needsDiscount && !isAmount(form.discount.amount),
    menuItems: needsMenuItems && form.menuItems.length === 0,
    numberOfQuota: form.isLimited && !moreThanZero(form.numberOfQuota),
  };
  return (['name', 'point', 'rewardRule', 'discount', 'menuItems', 'numberOfQuota'] as const).filter(
    field => isWrong[field],
  );
}

export const findFaults = (form: ItemForm, isPosForm: boolean) =>
  isPosForm ? findPosFaults(form) : findFaultsWithoutPos(form);

/** Returns the fields for the point-of-sale service. Only this service can apply a discount and count redemptions. */
function toPosFields({rewardRule, discount, isLimited, numberOfQuota}: ItemForm) {
  const hasDiscount = rewardRule !== Menu;
  return {
    type: rewardRule,
    discountType: hasDiscount ? discount.rule : DiscountType.Empty,
    discountAmount: hasDiscount ? Number(discount.amount) : undefined,
    quotaLimit: isLimited ? Number(numberOfQuota) : undefined,
  };
}

export const toItem = (form: ItemForm, isPosForm: boolean, photo?: SentPhoto) => ({
  name: form.name,
  description: form.description,
  point: Number(form.point),
  ...(isPosForm && toPosFields(form)),
  color: (form.color || PROMOTION_COLORS[0]).slice('#'.length),
  startDate: form.startDate && dateLib(form.startDate).startOf('day').valueOf(),
  // The server only stores whole seconds.
  endDate: form.endDate && dateLib(form.endDate).endOf('day').startOf('second').valueOf(),
  menuGroupIds: [],
  menuItemIds: form.menuItems.map(({gid}) => gid),
  photoId: photo?.id,
  active: form.active,
});
