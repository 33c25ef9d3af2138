import type {FieldGroups} from '@/base/mergeChanges';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {RestPromotion} from '@/shared/promotions/state/promotion';
import type {Business} from '@/store/business';
import {saveMergedChanges} from '@/store/operations/newestRecord';

import {readPromotionFields} from '../../../list/records';
import {type DiscountDraft, draftToRequest, toDraft} from './discountDraft';

/** Fields that depend on each other. If staff change one field of a group, the whole group is saved as in the form. */
const fieldGroups: FieldGroups<ReturnType<typeof draftToRequest>> = [
  ['discountType', 'discountAmount'],
  ['startDate', 'endDate', 'noExpired', 'quota', 'limitPerOrder', 'limitPerUser'],
];

/** Fields that staff haven't changed are sent with their newest values from the server. */
export function updateMenuDiscount(
  formId: string,
  previous: RestPromotion,
  draft: DiscountDraft,
  shop: Business | undefined,
) {
  const {id, menuItemId} = previous;
  return saveMergedChanges({
    formId,
    read: actionsPromotion.readSMPPromotion(id, shop),
    opened: previous,
    edited: draftToRequest(draft),
    toRequest: record => draftToRequest(toDraft(readPromotionFields(record))),
    together: fieldGroups,
    send: (terms, {enable}) => actionsPromotion.updateSMPPromotion(id, {...terms, enable, menuItemId}, shop),
    reload: actionsPromotion.getSMPPromotion,
  });
}
