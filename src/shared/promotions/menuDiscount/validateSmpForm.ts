import {DiscountType} from '../kinds';
import {getIsDiscountMoreThanOrigin} from './priceRules';

type DiscountFields = {
  /** The typed text. */
  discount?: string;
  discountType?: DiscountType;
  originalPrice?: number;
  selfPickupPrice?: number;
};
type DurationFields = {startDate?: Date | null; endDate?: Date | null; noExpired?: boolean};

/** Errors in a discount on a menu item. `errNumber`: above the price. `errValidDate`: ends before the start. */
export type DiscountErrors = Partial<
  Record<
    | 'errDiscount'
    | 'errNumber'
    | 'errStartDate'
    | 'errEndDate'
    | 'errValidDate'
    // Only in the editor of a running discount: the server has refused the amount, or the end date has passed.
    | 'errDiscountValidated'
    | 'errExpiredDate',
    boolean
  >
>;

export const validateDiscountForm = ({discount, discountType, originalPrice = 0, selfPickupPrice}: DiscountFields) => ({
  // A discount of 0 counts as an empty field.
  errDiscount: !(Number(discount) > 0),
  errNumber: getIsDiscountMoreThanOrigin({
    onlinePrice: originalPrice,
    selfPickupPrice,
    discount: Number(discount ?? 0),
    discountType: discountType ?? DiscountType.Empty,
  }),
});

export const validateDurationForm = ({startDate, endDate, noExpired = false}: DurationFields) => ({
  errStartDate: !startDate,
  errEndDate: !noExpired && !endDate,
  errValidDate: !noExpired && Boolean(startDate && endDate && endDate < startDate),
});

export function validateSmpForm(form: DiscountFields & DurationFields) {
  const errors = {...validateDiscountForm(form), ...validateDurationForm(form)};
  return Object.values(errors).includes(true) ? {hasErrors: true as const, errors} : {hasErrors: false as const};
}
