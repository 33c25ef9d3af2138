import type {Business} from '@/store/business';
import type {Field} from '@/store/formFields';
import type {AppThunk} from '@/store/types';

import {limitFault} from '../limitFault';
import {actionsEnablePromotionManagePage} from '../state/enablePromotionManagePage';
import {eventMinimumPurchasePromotionPage} from '../state/minimumPurchasePromotionPage';
import {capMessage, discountMessage, endMessage, minimumMessage, startMessage} from './messages';

/** Without a new message, the field keeps its old error. */
const withError = <Value>(field: Field<Value>, errorMessage: string | undefined): Field<Value> =>
  errorMessage ? {...field, errorMessage} : field;

export const withoutError = <Value>({value}: Field<Value>): Field<Value> => ({value});

/**
 * Each function validates a page of the form before the next step. It shows the errors in the form, and returns true if
 * there are none.
 */
export const actionsMinimumPurchasePromotionPage = {
  validateForm:
    (shop: Business): AppThunk<boolean> =>
    (dispatch, getState) => {
      const form = getState().ui.minimumPurchasePromotionPage;
      const checked = {
        minimumAmount: withError(form.minimumAmount, minimumMessage(form, shop.dpqInformation?.maxGoodsValue ?? 0)),
        discount: withError(form.discount, discountMessage(form)),
        maximumDiscount: withError(form.maximumDiscount, capMessage(form)),
        startDate: withError(form.startDate, startMessage(form)),
        endDate: withError(form.endDate, endMessage(form)),
      };
      dispatch(eventMinimumPurchasePromotionPage.setMinimumPurchasePromotion(checked));
      return Object.values(checked).every(({errorMessage}) => !errorMessage);
    },

  validateQuota: (): AppThunk<boolean> => (dispatch, getState) => {
    const {enablePromotionManagePage: quotas, minimumPurchasePromotionPage: form} = getState().ui;
    // The form hides the total limit of a discount without an end. Staff can't enter a missing number there, so the
    // limit is switched off.
    const isTotalHidden = form.noExpired.value;
    const limitPromotion = quotas.limitPromotion && (!isTotalHidden || Number(quotas.amountPromotion) > 0);
    const totalFault = isTotalHidden ? undefined : limitFault(limitPromotion, quotas.amountPromotion, quotas.usedQuota);
    const dailyFault = limitFault(quotas.limitPerDay, quotas.amountPerDay);
    const userFault = limitFault(quotas.limitPerUser, quotas.amountPerUser);
    const error = {
      errPromotion: totalFault === 'missing',
      errNumPromotion: totalFault === 'wrong',
      errPerDay: dailyFault === 'missing',
      errNumDay: dailyFault === 'wrong',
      errPerUser: userFault === 'missing',
      errNumUser: userFault === 'wrong',
    };
    dispatch(actionsEnablePromotionManagePage.setEnablePromotionManagePage({limitPromotion, error}));
    return !totalFault && !dailyFault && !userFault;
  },
};
