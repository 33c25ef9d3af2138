/*
 * Keeps the fields of the bundle form in one React state object and works out whether staff have
 * edited them. `change` and `clearErrors` both merge into the newest state, so several calls in
 * one event don't undo each other.
 */
import {useState} from 'react';

import {usePromotionBundleConfig} from '@/shared/promotions/bundleNames';
import {DiscountType} from '@/shared/promotions/kinds';
import {DEFAULT_DISCOUNT_AMOUNT} from '@/shared/promotions/menuDiscount/priceRules';
import type {DiscountErrors} from '@/shared/promotions/menuDiscount/validateSmpForm';

import type {CreateBundleState} from '../../bundle/requests';
import {startOfDay} from '../../menuDiscount/requests';

type Form = Pick<CreateBundleState, 'discountType' | 'discount' | 'startDate' | 'endDate'> & {
  photo: {id: string | number; thumbnailUrl: string};
  noExpired: boolean;
  error: DiscountErrors;
};

/**
 * `JSON.stringify` leaves out `error` once it is undefined, so a failed validation alone doesn't
 * count as a change.
 */
const toComparableText = (form: Form) =>
  JSON.stringify({...form, startDate: startOfDay(form.startDate), error: undefined});

/** The state of the form. `suggestedDiscount`: in baht, or 0. */
export function useBundleForm(suggestedDiscount: number) {
  const {defaultImageId, defaultImageUrl} = usePromotionBundleConfig();
  // With a suggested discount of 25, the type is `Suggested` and the text is '25'. With 0, the
  // type is `Amount` and the default amount is filled in.
  const [form, setForm] = useState<Form>(() => ({
    photo: {id: defaultImageId, thumbnailUrl: defaultImageUrl},
    discountType: suggestedDiscount ? DiscountType.Suggested : DiscountType.Amount,
    discount: String(suggestedDiscount || DEFAULT_DISCOUNT_AMOUNT),
    startDate: new Date(),
    noExpired: true,
    error: {},
  }));
  // React uses the argument on the first render only, so this stays the form as it was opened.
  const [openedForm] = useState(form);
  const change = (fields: Partial<Form>) => setForm(current => ({...current, ...fields}));
  /** Call this after staff have changed the fields with these errors. */
  const clearErrors = (...names: (keyof DiscountErrors)[]) => {
    const cleared = Object.fromEntries(names.map(name => [name, false]));
    setForm(current => ({...current, error: {...current.error, ...cleared}}));
  };
  return {form, change, clearErrors, isChanged: toComparableText(form) !== toComparableText(openedForm)};
}
