import type {FieldGroups} from '@/base/mergeChanges';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {MinimumPurchasePromotion} from '@/shared/promotions/state/promotion';
import {saveMergedChanges} from '@/store/operations/newestRecord';

import {type OrderDiscountForms, orderDiscountRequest, toForms} from './request';

/**
 * Returns the request without nested limits and dates: `saveMergedChanges` can only group fields at the top level.
 * `fromFlat` nests them again.
 */
function toFlat(id: MinimumPurchasePromotion['promotionId'], {form, quotas}: OrderDiscountForms) {
  const {quota, date, ...terms} = orderDiscountRequest(form, quotas);
  return {id, ...terms, ...quota, ...date};
}

function fromFlat({maxQuota, maxUserQuota, maxDailyQuota, ...request}: ReturnType<typeof toFlat>) {
  const {startDate, endDate, daysOfWeek, timePeriods, ...terms} = request;
  return {
    ...terms,
    quota: {maxQuota, maxUserQuota, maxDailyQuota},
    date: {startDate, endDate, daysOfWeek, timePeriods},
  };
}

/**
 * If staff change one field of a group, the whole group is saved as in the form: "10 off" depends on the type of the
 * discount and on the minimum amount, and the total limit depends on the end date.
 */
const fieldGroups: FieldGroups<ReturnType<typeof toFlat>> = [
  ['title', 'promotionType', 'info'],
  ['startDate', 'endDate', 'daysOfWeek', 'maxQuota'],
];

/** Fields that staff haven't changed are sent with their newest values from the server. */
export function updateOrderDiscount(
  formId: string,
  opened: MinimumPurchasePromotion,
  edited: OrderDiscountForms,
  businessId: string,
) {
  const {promotionId: id} = opened;
  return saveMergedChanges({
    formId,
    read: actionsPromotion.readMinimumPurchasePromotion(id, businessId),
    opened,
    edited: toFlat(id, edited),
    toRequest: record => toFlat(id, toForms(record)),
    together: fieldGroups,
    send: request => actionsPromotion.updateMinimumPurchasePromotion({...fromFlat(request), businessId}),
    reload: actionsPromotion.getMinimumPurchasePromotionList,
  });
}
