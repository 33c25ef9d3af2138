import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import type {UpdateMenuInput} from '@/services/graphql/types.generated';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {Business} from '@/store/business';
import {saveMergedChanges} from '@/store/operations/newestRecord';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {actionsEditMenuPage, type ItemForm} from '../../state/editMenuPage';
import {type DiscountTerms, toDiscountInput} from './discountInput';
import {getItemDiscount} from './itemForm';
import {fieldGroups, toPhotoFields, valuesOfForm, valuesOfItem} from './itemValues';

/**
 * Saves the form of an existing item. Values that staff haven't changed are sent as they are on the server now, so that
 * the changes of other devices stay.
 */
export const updateItem =
  (formId: string, form: ItemForm, shop: Business, openedItem: MenuItem): AppThunk<Promise<LoadedMenuItem>> =>
  (dispatch, getState) => {
    const state = getState();
    const userId = requireUserId(state);
    const restaurantId = shop.businessInformation.id;
    const toValues = (item: MenuItem) => valuesOfItem(item, userId, shop, form, state);
    const save = saveMergedChanges({
      formId,
      read: actionsMenu.getSingleMenuItemById(openedItem.id, restaurantId),
      opened: openedItem,
      edited: valuesOfForm(userId, shop, form),
      toRequest: toValues,
      together: fieldGroups,
      send({photo, channels, discount: mergedDiscount, ...values}, newestItem) {
        const input = {userId, menu: {...values, ...toPhotoFields(photo, form)}, channels};
        // If a colleague has just added a discount, it stays, even if the form has none. Staff can only remove a
        // discount with its close button.
        const discountToSave = mergedDiscount ?? toValues(newestItem).discount;
        if (!discountToSave) return actionsMenu.updateMenu(input);
        const isDiscountNew = !getItemDiscount(newestItem);
        if (isDiscountNew) return saveWithNewDiscount(input, openedItem, discountToSave, shop);
        return actionsMenu.updatePromotionMenu(input, toDiscountInput(discountToSave, restaurantId, newestItem));
      },
    });
    return dispatch(save);
  };

/**
 * Creates a discount for an existing item, then saves the item. Each of the two requests may fail alone:
 * - If the server refuses the discount, the item is saved without it, and staff see why.
 * - If the item isn't saved, the form remembers the new discount, so that the next save doesn't add a second one.
 */
const saveWithNewDiscount =
  (
    input: UpdateMenuInput,
    item: MenuItem,
    discount: DiscountTerms,
    shop: Business,
  ): AppThunk<Promise<LoadedMenuItem>> =>
  async dispatch => {
    const body = {...discount, menuItemGid: item.id};
    const [created, discountFailure] = await execPromise(dispatch(actionsPromotion.createSMPPromotion(body, shop)));
    if (created) {
      dispatch(storeDiscountInForm(item.id, {appliedSelfMenuPromotion: {...discount, id: String(created.id)}}));
    }
    const [savedItem, itemFailure] = await execPromise(dispatch(actionsMenu.updateMenu(input)));
    if (savedItem) {
      // If only the response about the discount was lost, the saved item has the discount.
      const lacksDiscount = !getItemDiscount(savedItem);
      if (lacksDiscount) showFailure(discountFailure);
      return savedItem;
    }
    // The response about the discount may have been lost: see whether the item has it.
    const loadItem = actionsMenu.getSingleMenuItemById(item.id, shop.businessInformation.id);
    const [newestItem] = await execPromise(dispatch(loadItem));
    if (newestItem && getItemDiscount(newestItem)) dispatch(storeDiscountInForm(item.id, newestItem));
    throw itemFailure;
  };

type Discounts = Pick<MenuItem, 'appliedSelfMenuPromotion' | 'incomingSelfMenuPromotion'>;

/** Stores in the form which discount the item has on the server. */
const storeDiscountInForm =
  (itemId: string, {appliedSelfMenuPromotion, incomingSelfMenuPromotion}: Discounts): AppThunk =>
  (dispatch, getState) => {
    const item = getState().ui.editMenuPage.params?.item;
    if (item?.id !== itemId) return;
    const changed = {...item, appliedSelfMenuPromotion, incomingSelfMenuPromotion};
    dispatch(actionsEditMenuPage.setEditMenuPage({params: {item: changed}}));
  };
