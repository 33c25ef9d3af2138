import {PROMOTION_COLORS} from '@/base/constants/promotions';
import {moreThanZero} from '@/base/validators';
import {dateLib} from '@/i18n/dates';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {type CounterDiscount, isAmount, isDiscountAbovePrice, noDiscount} from '@/shared/promotions/counter/discount';
import {DiscountType, PromotionType, RedeemableItemType} from '@/shared/promotions/kinds';
import type {SentPhoto} from '@/store/operations/image';

/** The form for a reward, which members get for their points. Numbers are stored as typed. */
export type RewardForm = {
  /** The reward has a photo or a colour, or neither. */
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
  /** How often the reward can be redeemed. */
  numberOfQuota: string;
  active: boolean;
};

export type FieldName = keyof RewardForm;

export const emptyForm: RewardForm = {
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
export const fillPeriod = ({startDate, endDate}: Pick<RewardForm, 'startDate' | 'endDate'>): Partial<RewardForm> => ({
  startDate: startDate ?? endDate,
  endDate: endDate ?? startDate,
});

export const needsDiscount = ({rewardRule}: RewardForm) => rewardRule === Discount || rewardRule === Bill;
export const needsMenuItems = ({rewardRule}: RewardForm) => rewardRule === Discount || rewardRule === Menu;

/**
 * True if the discount fits neither the delivery prices nor the counter prices. The page only shows delivery prices, so
 * a discount that fits these is accepted, even if a counter price is lower.
 */
export function hasExcessiveDiscount({discount, menuItems}: RewardForm): boolean {
  const isAboveDeliveryPrice = isDiscountAbovePrice(discount, menuItems, PromotionType.CRM);
  const isAboveCounterPrice = isDiscountAbovePrice(discount, menuItems, PromotionType.Offline);
  return isAboveDeliveryPrice && isAboveCounterPrice;
}

type WrongFields = Partial<Record<FieldName, boolean>>;

/** Without the point-of-sale service, the photo and the name say what members get. */
const checkWithoutPos = ({imageUrl, name, point}: RewardForm): WrongFields => ({
  imageUrl: !imageUrl,
  name: !name.trim(),
  point: !(Number(point) > 0),
});

const checkWithPos = (form: RewardForm): WrongFields => ({
  name: !form.name.trim(),
  point: !moreThanZero(form.point),
  rewardRule: !form.rewardRule,
  discount: needsDiscount(form) && !isAmount(form.discount.amount),
  menuItems: needsMenuItems(form) && form.menuItems.length === 0,
  numberOfQuota: form.isLimited && !moreThanZero(form.numberOfQuota),
});

/** Returns the names of the fields that are wrong. */
export function findFaults(form: RewardForm, isPosForm: boolean): FieldName[] {
  const isWrong = isPosForm ? checkWithPos(form) : checkWithoutPos(form);
  return (Object.keys(isWrong) as FieldName[]).filter(field => isWrong[field]);
}

/** Returns the fields for the point-of-sale service. Only this service can apply a discount and count redemptions. */
function toPosFields(form: RewardForm) {
  const {rewardRule, discount, isLimited, numberOfQuota} = form;
  const hasDiscount = needsDiscount(form);
  return {
    type: rewardRule,
    discountType: hasDiscount ? discount.rule : DiscountType.Empty,
    discountAmount: hasDiscount ? Number(discount.amount) : undefined,
    quotaLimit: isLimited ? Number(numberOfQuota) : undefined,
  };
}

export const toRewardInput = (form: RewardForm, isPosForm: boolean, photo?: SentPhoto) => ({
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
