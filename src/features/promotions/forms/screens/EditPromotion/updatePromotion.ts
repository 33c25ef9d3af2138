import type {FieldGroups} from '@/base/mergeChanges';
import type {DeliveryPromotionForm} from '@/shared/promotions/deliveryPromotionForm';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {RoamlyPromotion} from '@/shared/promotions/state/promotion';
import type {Business} from '@/store/business';
import {saveMergedChanges} from '@/store/operations/newestRecord';

import {formToRequest, toForm} from './promotionForm';

/**
 * Fields that depend on each other, like the two addresses in `photo`. If staff change one field of a group, the whole
 * group is saved as in the form.
 */
const fieldGroups: FieldGroups<DeliveryPromotionForm> = [
  ['discountedPrice', 'originalPrice'],
  ['startDate', 'endDate'],
  ['photo'],
];

/** Fields that staff haven't changed are sent with their newest values from the server. */
export const updatePromotion = (
  formId: string,
  previous: RoamlyPromotion,
  input: DeliveryPromotionForm,
  shop: Business,
) =>
  saveMergedChanges({
    formId,
    read: actionsPromotion.readRoamlyPromotion(previous.id, shop.businessInformation.publicId),
    opened: previous,
    edited: input,
    toRequest: record => formToRequest(toForm(record)),
    together: fieldGroups,
    send: (request, newestPromotion) =>
      actionsPromotion.updateSelfPromotion(previous.id, request, newestPromotion, shop),
    reload: actionsPromotion.getRoamlyPromotion,
  });
