import {DiscountType} from '../kinds';
import {getIsDiscountMoreThanOrigin} from './priceRules';

type DiscountFields = {
  /** As typed. */
  discount?: string;
  discountType?: DiscountType;
  originalPrice?: number;
  selfPickupPrice?: number;
};
type DurationFields = {startDate?: Date | null; endDate?: Date | null; noExpired?: boolean};

/** What is wrong in the form of a discount on a menu item. The widgets show it at its field. */
export type DiscountErrors = Partial<
  Record<
    | 'errDiscount'
    | 'errNumber'
    | 'errStartDate'
    | 'errEndDate'
    | 'errValidDate'
    // Where a discount that runs is edited: the server refuses the price, or the end has passed.
    | 'errDiscountValidated'
    | 'errExpiredDate',
    boolean
  >
>;

export const validateDiscountForm = ({discount, discountType, originalPrice = 0, selfPickupPrice}: DiscountFields) => ({
  // The field shows nothing for 0.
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

/** In which part of a form the first of these errors shows. */
export const findWrongPart = ({errDiscount, errNumber}: DiscountErrors) =>
  errDiscount || errNumber ? 'discount' : 'dates';

/** Checks the discount and its dates before they are sent. */
export function validateSmpForm(form: DiscountFields & DurationFields) {
  const errors = {...validateDiscountForm(form), ...validateDurationForm(form)};
  return Object.values(errors).includes(true) ? {hasErrors: true as const, errors} : {hasErrors: false as const};
}
