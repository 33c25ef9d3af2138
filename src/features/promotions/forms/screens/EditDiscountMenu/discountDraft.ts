import {dateLib} from '@/i18n/dates';
import type {DiscountType} from '@/shared/promotions/kinds';
import {
  type DiscountErrors,
  validateDiscountForm,
  validateDurationForm,
} from '@/shared/promotions/menuDiscount/validateSmpForm';

import type {PromotionFields} from '../../../list/records';
import {type LimitFault, limitFault} from '../../limitFault';
import {endOfDay, startOfDay} from '../../menuDiscount/requests';

export type LimitName = 'quota' | 'limitPerOrder' | 'limitPerUser';
export type Limit = {limited: boolean; amount: string};

/** What can be changed of a discount. */
export type DiscountDraft = {
  discountType?: DiscountType;
  /** As typed. */
  discountAmount: string;
  startDate?: Date;
  endDate?: Date;
  /** Without an end, and without limits. Those that were there are kept until it is saved. */
  noExpired: boolean;
  limits: Record<LimitName, Limit>;
};

const toDate = (time: string | number | null | undefined) => (time ? dateLib(time).toDate() : undefined);

/** The server says 0 where there is no limit. */
function toLimit(value: unknown): Limit {
  const amount = Number(value);
  return amount > 0 ? {limited: true, amount: String(amount)} : {limited: false, amount: ''};
}

export function toDraft(fields: PromotionFields): DiscountDraft {
  const endDate = fields.noExpired ? undefined : toDate(fields.endDate);
  return {
    // A kind that the app doesn't know goes back as it came.
    discountType: (fields.discountType as DiscountType | null) ?? undefined,
    discountAmount: String(fields.discountAmount ?? ''),
    startDate: toDate(fields.startDate),
    endDate,
    noExpired: endDate === undefined,
    limits: {
      quota: toLimit(fields.quota),
      limitPerOrder: toLimit(fields.limitedPerOrder),
      limitPerUser: toLimit(fields.limitedPerUser),
    },
  };
}

/** Without a price of its own, self-pickup costs the same. */
export function pricesOf({delivery, selfPickup}: PromotionFields) {
  const originalPrice = Number(delivery?.originalPrice ?? 0);
  return {originalPrice, selfPickupPrice: selfPickup?.originalPrice || originalPrice};
}

export type LimitFaults = Partial<Record<LimitName, LimitFault>>;
export type DraftFaults = {discount: DiscountErrors; limits: LimitFaults};

/** What is wrong with the draft. A discount without an end has no limits either. */
export function findFaults(draft: DiscountDraft, fields: PromotionFields): DraftFaults {
  const {discountAmount: discount, discountType, endDate, noExpired, limits} = draft;
  const findLimitFault = (name: LimitName, used?: number) =>
    limitFault(limits[name].limited, limits[name].amount, used);
  return {
    discount: {
      ...validateDiscountForm({discount, discountType, ...pricesOf(fields)}),
      ...validateDurationForm(draft),
      errExpiredDate: !noExpired && endDate !== undefined && dateLib(endDate).isBefore(dateLib(), 'day'),
    },
    limits: noExpired
      ? {}
      : {
          quota: findLimitFault('quota', fields.used ?? 0),
          limitPerOrder: findLimitFault('limitPerOrder'),
          limitPerUser: findLimitFault('limitPerUser'),
        },
  };
}

export const hasFaults = ({discount, limits}: DraftFaults) =>
  Object.values(discount).includes(true) || Object.values(limits).some(Boolean);

/** All rules of the discount, as the server takes them. */
export function toUpdate({discountType, discountAmount, limits, noExpired, ...days}: DiscountDraft) {
  const limitOrZero = ({limited, amount}: Limit) => (limited && !noExpired ? Number(amount) : 0);
  return {
    discountType,
    discountAmount: Number(discountAmount),
    startDate: startOfDay(days.startDate),
    ...(!noExpired && {endDate: endOfDay(days.endDate)}),
    noExpired,
    quota: limitOrZero(limits.quota),
    limitPerOrder: limitOrZero(limits.limitPerOrder),
    limitPerUser: limitOrZero(limits.limitPerUser),
  };
}
