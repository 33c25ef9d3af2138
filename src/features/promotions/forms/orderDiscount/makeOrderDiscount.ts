import {PromotionStatus} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {NotSaved} from '@/store/operations/newestRecord';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';
import {orderDiscountRequest, toComparable, toForms} from './request';

const {Active, ComingSoon, Inactive} = PromotionStatus;

/**
 * Creates the order discount that staff have entered. If an earlier try has created it, but the response was lost, that
 * discount is updated or replaced instead of creating it twice. `formId`: the `useId()` of the form's first page.
 */
export const makeOrderDiscount =
  (formId: string, businessId: string): AppThunk<Promise<unknown>> =>
  (dispatch, getState) => {
    const {minimumPurchasePromotionPage: page, enablePromotionManagePage: quotas} = getState().ui;
    const {date, ...terms} = orderDiscountRequest(page, quotas);
    const isNoExpired = page.noExpired.value;
    const createOnce = createRecordOnce({
      formId,
      read: () => async () => {
        const discounts = await dispatch(
          actionsPromotion.readMinimumPurchasePromotions(businessId, [Active, ComingSoon]),
        );
        return discounts.map(promotion => ({...promotion, id: promotion.promotionId}));
      },
      edited: {...toComparable({page, quotas}), businessId},
      toRequest: record => ({...toComparable(toForms(record)), businessId}),
      save: created => async () => {
        const canUpdate = created && Boolean(created.isNoExpired) === isNoExpired;
        if (canUpdate) {
          const update = {...terms, businessId, date, id: created.promotionId};
          return dispatch(actionsPromotion.updateMinimumPurchasePromotion(update));
        }
        // The server can't add or remove the end of a discount. So switch the created one off, and create another one.
        if (created) {
          const isOff = await dispatch(actionsPromotion.updateMinimumPurchasePromotionStatus(created, Inactive));
          if (!isOff) throw new NotSaved();
        }
        const endDate = page.endDate.value ?? date.startDate;
        const input = {...terms, businessId, date: {...date, endDate}, isNoExpired};
        return dispatch(actionsPromotion.createMinimumPurchasePromotionList(input));
      },
      reload: actionsPromotion.getMinimumPurchasePromotionList,
    });
    return dispatch(createOnce);
  };
