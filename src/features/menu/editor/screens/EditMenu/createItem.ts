import type {MenuItem} from '@/shared/menu/menuRecords';
import {readItemsNamed} from '@/shared/menu/operations/itemsNamed';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import type {Business} from '@/store/business';
import {createRecordOnce} from '@/store/operations/newRecord';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import type {ItemForm} from '../../state/editMenuPage';
import {toDiscountInput, toDiscountTerms} from './discountInput';
import {getItemDiscount} from './itemForm';
import {toSentInput, valuesOfForm, valuesOfItem} from './itemValues';
import {updateItem} from './updateItem';

/**
 * Creates the item in the form. If an earlier try has created it, but the response was lost, that item is changed
 * instead of creating it twice.
 */
export const createItemOnce =
  (formId: string, form: ItemForm, shop: Business): AppThunk<Promise<LoadedMenuItem>> =>
  (dispatch, getState) => {
    const state = getState();
    const userId = requireUserId(state);
    const restaurantId = shop.businessInformation.id;
    const {photo, ...valuesWithoutPhoto} = valuesOfForm(userId, shop, form);
    const save = createRecordOnce({
      formId,
      // An earlier try may have had another name or other groups, so all tries are looked up.
      read: requests =>
        readItemsNamed(
          restaurantId,
          requests.flatMap(({menuGroupIds}) => (menuGroupIds ?? []).map(String)),
          requests.map(({name}) => name.primary ?? ''),
        ),
      edited: valuesWithoutPhoto,
      photo,
      toRequest(item: MenuItem, request) {
        const {photo: _photo, ...values} = valuesOfItem(item, userId, shop, form, state);
        // `createRecordOnce` compares the result with the request, to see whether this request has created the item.
        // The server may return other values for these fields, so they are copied from the request and don't count.
        const {id, nonVat, menuStatus, outOfStock, description, channels} = request;
        return {...values, id, nonVat, menuStatus, outOfStock, description, channels};
      },
      save: created => (created ? updateCreatedItem(formId, form, shop, created) : createItem(form, shop)),
    });
    return dispatch(save);
  };

const createItem =
  (form: ItemForm, shop: Business): AppThunk<Promise<LoadedMenuItem>> =>
  (dispatch, getState) => {
    const input = toSentInput(requireUserId(getState()), shop, form);
    const discount = toDiscountTerms(form);
    if (!discount) return dispatch(actionsMenu.createMenu(input));
    return dispatch(actionsMenu.createPromotionMenu(input, toDiscountInput(discount, shop.businessInformation.id)));
  };

/**
 * Saves the form to the item that an earlier try has created. If staff have removed the discount from the form since,
 * deletes it first.
 */
const updateCreatedItem =
  (formId: string, form: ItemForm, shop: Business, created: MenuItem): AppThunk<Promise<LoadedMenuItem>> =>
  async dispatch => {
    const removedDiscount = form.smpPromotion ? undefined : getItemDiscount(created);
    if (removedDiscount) await dispatch(actionsMenu.deletePromotion(removedDiscount.id, created.id, shop));
    const item = removedDiscount
      ? {...created, appliedSelfMenuPromotion: null, incomingSelfMenuPromotion: null}
      : created;
    return dispatch(updateItem(formId, {...form, params: {item}}, shop, item));
  };
