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

/** The fields of a discount that staff can change. */
export type DiscountDraft = {
  discountType?: DiscountType;
  /** The typed text. */
  discountAmount: string;
  startDate?: Date;
  endDate?: Date;
  /** True if the discount has no end. Then `limits` don't count, but stay in the draft until it is saved. */
  noExpired: boolean;
  limits: Record<LimitName, Limit>;
};

const toDate = (time: string | number | null | undefined) => (time ? dateLib(time).toDate() : undefined);

/** The server sends 0 if there is no limit. */
function toLimit(value: unknown): Limit {
  const amount = Number(value);
  return amount > 0 ? {limited: true, amount: String(amount)} : {limited: false, amount: ''};
}

export function toDraft(fields: PromotionFields): DiscountDraft {
  const endDate = fields.noExpired ? undefined : toDate(fields.endDate);
  return {
    // A type that this version of the app doesn't know is sent back unchanged.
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

/** Returns the prices before the discount, for delivery (`originalPrice`) and self-pickup (by default the same). */
export function pricesOf({delivery, selfPickup}: PromotionFields) {
  const originalPrice = Number(delivery?.originalPrice ?? 0);
  return {originalPrice, selfPickupPrice: selfPickup?.originalPrice || originalPrice};
}

export type LimitFaults = Partial<Record<LimitName, LimitFault>>;
export type DraftFaults = {discount: DiscountErrors; limits: LimitFaults};

/** A discount without an end has no limits, so they aren't checked. */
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

export function draftToRequest({discountType, discountAmount, limits, noExpired, startDate, endDate}: DiscountDraft) {
  const limitOrZero = ({limited, amount}: Limit) => (limited && !noExpired ? Number(amount) : 0);
  return {
    discountType,
    discountAmount: Number(discountAmount),
    startDate: startOfDay(startDate),
    ...(!noExpired && {endDate: endOfDay(endDate)}),
    noExpired,
    quota: limitOrZero(limits.quota),
    limitPerOrder: limitOrZero(limits.limitPerOrder),
    limitPerUser: limitOrZero(limits.limitPerUser),
  };
}
