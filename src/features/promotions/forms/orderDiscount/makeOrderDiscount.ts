import {PromotionStatus} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {MinimumPurchasePromotion} from '@/shared/promotions/state/promotion';
import {NotSaved} from '@/store/operations/newestRecord';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';
import {orderDiscountRequest, toComparable, toForms} from './request';

const {Active, ComingSoon, Inactive} = PromotionStatus;

/**
 * Creates the order discount that staff have entered, or updates or replaces it if an earlier try has created it, but
 * the response was lost. `formId`: the `useId()` of the form's first page.
 */
export const makeOrderDiscount =
  (formId: string, businessId: string): AppThunk<Promise<unknown>> =>
  (dispatch, getState) => {
    const {minimumPurchasePromotionPage: form, enablePromotionManagePage: quotas} = getState().ui;
    const {date: period, ...terms} = orderDiscountRequest(form, quotas);
    const isNoExpired = form.noExpired.value;

    const readDiscounts = async () => {
      const discounts = await dispatch(
        actionsPromotion.readMinimumPurchasePromotions(businessId, [Active, ComingSoon]),
      );
      return discounts.map(discount => ({...discount, id: discount.promotionId}));
    };
    const create = () => {
      // Has no effect if the discount has no end.
      const endDate = form.endDate.value ?? period.startDate;
      const input = {...terms, businessId, date: {...period, endDate}, isNoExpired};
      return dispatch(actionsPromotion.createMinimumPurchasePromotionList(input));
    };
    const createOrUpdate = async (created?: MinimumPurchasePromotion) => {
      if (!created) return create();
      const canUpdate = Boolean(created.isNoExpired) === isNoExpired;
      if (canUpdate) {
        const update = {...terms, businessId, date: period, id: created.promotionId};
        return dispatch(actionsPromotion.updateMinimumPurchasePromotion(update));
      }
      // The server can't add or remove the end of a discount. So switch the created one off, and create another one.
      const isOff = await dispatch(actionsPromotion.updateMinimumPurchasePromotionStatus(created, Inactive));
      if (!isOff) throw new NotSaved();
      return create();
    };
    const createOnce = createRecordOnce({
      formId,
      read: () => readDiscounts,
      edited: {...toComparable({form, quotas}), businessId},
      toRequest: record => ({...toComparable(toForms(record)), businessId}),
      save: created => () => createOrUpdate(created),
      reload: actionsPromotion.getMinimumPurchasePromotionList,
    });
    return dispatch(createOnce);
  };
