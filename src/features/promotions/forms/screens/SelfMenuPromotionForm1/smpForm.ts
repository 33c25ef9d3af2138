import {actionsSmpPromotionForm1, type SmpPromotionFormPage} from '@/shared/promotions/state/smpPromotionFormPage';
import {getStore} from '@/store/current';

import {startOfDay} from '../../menuDiscount/requests';

export const changeForm = (fields: Partial<SmpPromotionFormPage>) =>
  void getStore().dispatch(actionsSmpPromotionForm1.setSmpPromotionForm1(fields));

/** Removes these errors from the form after staff have changed the fields. */
export const clearErrors = (...names: (keyof SmpPromotionFormPage['error'])[]) => {
  const {error} = getStore().getState().ui.smpPromotionFormPage;
  const cleared = Object.fromEntries(names.map(name => [name, false]));
  changeForm({error: {...error, ...cleared}});
};

/** Returns the input of staff as text, to find out whether it has changed. */
export const toComparableText = ({discount, discountType, startDate, endDate, noExpired, menu}: SmpPromotionFormPage) =>
  JSON.stringify([
    Number(discount),
    discountType,
    startOfDay(startDate),
    endDate,
    noExpired.value,
    menu?.name,
    menu?.photo,
  ]);
