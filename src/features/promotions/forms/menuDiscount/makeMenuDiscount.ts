import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {RestPromotion} from '@/shared/promotions/state/promotion';
import type {Business} from '@/store/business';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';

import {readPromotionFields} from '../../list/records';
import {toDraft, toUpdate} from '../screens/EditDiscountMenu/discountDraft';
import type {menuDiscountRequest} from './requests';

type Request = ReturnType<typeof menuDiscountRequest>;

const updateDiscount = ({id, menuItemId}: RestPromotion, {menuItemGid: _item, ...terms}: Request, shop: Business) =>
  actionsPromotion.updateSMPPromotion(id, {...terms, menuItemId}, shop);

/** Returns the fields of a stored discount as the forms send them. */
export const toTerms = (stored: RestPromotion) => {
  const fields = readPromotionFields(stored);
  return {...toUpdate(toDraft(fields)), enable: fields.enable === true};
};

const createOnce = (form: string, request: Request, shop: Business) =>
  createRecordOnce<RestPromotion, object, RestPromotion>({
    form,
    read: () => actionsPromotion.readSMPPromotions(shop),
    edited: request,
    toRequest: stored => ({...toTerms(stored), menuItemGid: String(stored.menuItemId)}),
    save: made => (made ? updateDiscount(made, request, shop) : actionsPromotion.createSMPPromotion(request, shop)),
    reload: actionsPromotion.getSMPPromotion,
  });

/**
 * Creates a discount on a menu item, once for each form (`useId()`), even after a lost response. Shows a failure, and
 * throws it again.
 */
export const makeMenuDiscount =
  (form: string, request: Request, shop: Business): AppThunk<Promise<RestPromotion>> =>
  async dispatch => {
    const [made, failure] = await execPromise(dispatch(createOnce(form, request, shop)));
    if (made) return made;
    showFailure(failure);
    throw failure;
  };
