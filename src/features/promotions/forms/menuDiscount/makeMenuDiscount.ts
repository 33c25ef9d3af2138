import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {RestPromotion} from '@/shared/promotions/state/promotion';
import type {Business} from '@/store/business';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';

import {readPromotionFields} from '../../list/records';
import {draftToRequest, toDraft} from '../screens/EditDiscountMenu/discountDraft';
import type {menuDiscountRequest} from './requests';

/** Returns a discount from the server, written as a request, to compare it with other requests. */
export function recordToRequest(record: RestPromotion) {
  const fields = readPromotionFields(record);
  return {...draftToRequest(toDraft(fields)), enable: fields.enable === true};
}

/**
 * Creates a discount on a menu item, or updates it if an earlier try has created it, but the response was lost. Shows a
 * failure, and throws it again. `formId`: the `useId()` of the form.
 */
export const makeMenuDiscount =
  (formId: string, request: ReturnType<typeof menuDiscountRequest>, shop: Business): AppThunk<Promise<RestPromotion>> =>
  async dispatch => {
    const {menuItemGid: _item, ...terms} = request;
    const createOnce = createRecordOnce<RestPromotion, object, RestPromotion>({
      formId,
      read: () => actionsPromotion.readSMPPromotions(shop),
      edited: request,
      // Records and updates call the item's id `menuItemId` instead of `menuItemGid`.
      toRequest: record => ({...recordToRequest(record), menuItemGid: String(record.menuItemId)}),
      save(created) {
        if (!created) return actionsPromotion.createSMPPromotion(request, shop);
        const {id, menuItemId} = created;
        return actionsPromotion.updateSMPPromotion(id, {...terms, menuItemId}, shop);
      },
      reload: actionsPromotion.getSMPPromotion,
    });
    const [discount, failure] = await execPromise(dispatch(createOnce));
    if (discount) return discount;
    showFailure(failure);
    throw failure;
  };
