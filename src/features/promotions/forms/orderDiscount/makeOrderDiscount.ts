import {PromotionStatus} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {NotSaved} from '@/store/operations/newestRecord';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';
import {toComparable, toForms, toOrderDiscount} from './request';

const {Active, ComingSoon, Inactive} = PromotionStatus;

/**
 * Creates the order discount of the two form pages, once for each form, even after a lost response. `form`: the
 * `useId()` of the first page.
 */
export const makeOrderDiscount =
  (form: string, businessId: string): AppThunk<Promise<unknown>> =>
  (dispatch, getState) => {
    const {minimumPurchasePromotionPage: page, enablePromotionManagePage: quotas} = getState().ui;
    const {date, ...terms} = toOrderDiscount(page, quotas);
    const isNoExpired = page.noExpired.value;
    const createOnce = createRecordOnce({
      form,
      read: () => async () => {
        const running = await dispatch(
          actionsPromotion.readMinimumPurchasePromotions(businessId, [Active, ComingSoon]),
        );
        return running.map(promotion => ({...promotion, id: promotion.promotionId}));
      },
      edited: {...toComparable({page, quotas}), businessId},
      toRequest: stored => ({...toComparable(toForms(stored)), businessId}),
      save: made => async () => {
        const canUpdate = made && Boolean(made.isNoExpired) === isNoExpired;
        if (canUpdate) {
          const update = {...terms, businessId, date, id: made.promotionId};
          return dispatch(actionsPromotion.updateMinimumPurchasePromotion(update));
        }
        // The server can't add or remove the end of an existing discount. So switch it off, and create another one.
        if (made) {
          const isOff = await dispatch(actionsPromotion.updateMinimumPurchasePromotionStatus(made, Inactive));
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
