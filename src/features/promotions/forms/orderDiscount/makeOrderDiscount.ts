import {PromotionStatus} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {NotSaved} from '@/store/operations/newestRecord';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';
import {toComparable, toForms, toOrderDiscount} from './request';

const {Active, ComingSoon, Inactive} = PromotionStatus;

/** Makes the discount that the two pages hold. `form`: the first one's. */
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
      untouched: stored => ({...toComparable(toForms(stored)), businessId}),
      save: made => async () => {
        const canUpdate = made && Boolean(made.isNoExpired) === isNoExpired;
        if (canUpdate) {
          const update = {...terms, businessId, date, id: made.promotionId};
          return dispatch(actionsPromotion.updateMinimumPurchasePromotion(update));
        }
        // Whether a discount ends is decided when it is made.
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
