import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import type {FieldGroups} from '@/base/mergeChanges';
import {showFailure} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import {THandleErrorResponse} from '@/services/graphql/errors';
import type {UpdateMenuInput} from '@/services/graphql/types.generated';
import {holdsMenuOf} from '@/shared/menu/heldMenu';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {readItemsNamed} from '@/shared/menu/operations/itemsNamed';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {getExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import type {Business} from '@/store/business';
import {isMart} from '@/store/mart';
import {actionsAlert} from '@/store/operations/alert';
import {saveMergedChanges} from '@/store/operations/newestRecord';
import {createRecordOnce} from '@/store/operations/newRecord';
import {requireUserId} from '@/store/requireUserId';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk, RootState} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';
import {actionsMultiChannel} from '../../../channels/operations/multiChannel';
import {mutateComboMenu, toItemInput} from '../../itemInput';
import {actionsEditMenuPage, type ItemForm} from '../../state/editMenuPage';
import {type DiscountTerms, toDiscountInput, toDiscountTerms} from './discountInput';
import {findFaults} from './itemFaults';
import {getItemDiscount, toItemForm} from './itemForm';
import {type Origin, trackDefaultPhoto, trackNewItem, trackSave} from './saveTracker';

const {setEditMenuPage} = actionsEditMenuPage;

// Saves the form of the item editor. Another device may change the item while the form is open, so three versions are
// compared: the opened item, the form, and the newest item on the server. For this, each version is first written as
// `ItemValues`, as the form would send it.

export const isCreateMenuItem = ({menu}: UpdateMenuInput) => !menu.id;

/** Returns the input to send. The name of a combo gets the partner's keyword. */
function toSentInput(userId: number, shop: Business, form: ItemForm): UpdateMenuInput {
  const input = toItemInput(userId, shop.businessInformation.id, form);
  return form.isComboMenu ? mutateComboMenu(input, form.comboConfig) : input;
}

/** `photo`: the id of an uploaded photo, or of one from the platform's library. */
function valuesOfForm(userId: number, shop: Business, form: ItemForm) {
  const {menu, channels} = toSentInput(userId, shop, form);
  const {photoId, selectedDefaultPhotoId, ...values} = menu;
  const photo = selectedDefaultPhotoId ?? photoId;
  return {...values, photo, channels, discount: toDiscountTerms(form)};
}
type ItemValues = ReturnType<typeof valuesOfForm>;

/** Returns what this form would send if it had been filled with `item`. */
function valuesOfItem(
  item: MenuItem,
  userId: number,
  shop: Business,
  form: ItemForm,
  {menu, partnerPromotion}: RootState,
): ItemValues {
  const filled = toItemForm(item, {
    partners: partnerPromotion.value,
    groups: menu.value.groups,
    isTranslated: getExpatTranslationEnabled(),
    isPharmacy: form.isMartPharmacy,
    isBundle: () => form.isBundleMenu,
  });
  return valuesOfForm(userId, shop, {...form, ...filled});
}

/**
 * Groups that are saved together: the parts of `unit`, and a discount with the prices that it lowers. If staff change
 * one part, the whole group is sent as in the form.
 */
const fieldGroups: FieldGroups<ItemValues> = [['unit'], ['discount', 'price', 'selfPickupPrice']];

type SaveOptions = {
  /** Identifies the open editor, so that a retry after a lost response doesn't create the item twice. */
  formId: string;
  shop: Business;
  openedForm: ItemForm;
  lacksPickup: boolean;
  origin: Origin;
};

/** Marks wrong input in the form. Returns true if the item can be saved. */
const checkItem =
  (input: UpdateMenuInput, form: ItemForm, {shop, openedForm, lacksPickup}: SaveOptions): AppThunk<boolean> =>
  (dispatch, getState) => {
    const {id, uiMode, deliveryCartSize} = shop.businessInformation;
    const groups = holdsMenuOf(getState(), id) ? menuGroupSelectors.getMenuGroups(getState()) : [];
    const rules = {
      isMart: isMart(uiMode),
      lacksPickup,
      posEnabled: shop.posEnabled,
      highestPrice: deliveryCartSize?.tvw ?? Infinity,
      recommendedGroupId: groups.find(({recommended}) => recommended)?.id,
    };
    const {isValid, marks} = findFaults(input, form, rules, openedForm);
    dispatch(setEditMenuPage({smpPromotionError: {}, ...marks}));
    if (!isValid) dispatch(actionsAlert.setCustomAlert(t('menu.errorMenuTitle'), t('menu.errorMenuMessage')));
    return isValid;
  };

/**
 * Returns true if the sales channels have loaded, or aren't needed. Otherwise loads them and shows an alert, since a
 * new item would be on no channel.
 */
const ensureChannelsLoaded =
  ({menu}: UpdateMenuInput, form: ItemForm, {businessInformation, posEnabled}: Business): AppThunk<boolean> =>
  (dispatch, getState) => {
    const needsChannels = !menu.id && posEnabled && !form.isComboMenu && !form.isBundleMenu;
    const {value, isFetching} = getState().multiChannel;
    if (!needsChannels || value) return true;
    if (!isFetching) fireAndForget(dispatch(actionsMultiChannel.getMultiChannel(businessInformation.id)));
    const message = t(isFetching ? 'menu.errorMenuMessage' : 'manageBranch.errorState.cannotGetData');
    dispatch(actionsAlert.setCustomAlert(t('menu.saleChannel'), message));
    return false;
  };

type Discounts = Pick<MenuItem, 'appliedSelfMenuPromotion' | 'incomingSelfMenuPromotion'>;

/**
 * Stores in the form which discount the item has on the server. Otherwise the next save would add a second discount.
 */
const storeDiscountInForm =
  (itemId: string, {appliedSelfMenuPromotion, incomingSelfMenuPromotion}: Discounts): AppThunk =>
  (dispatch, getState) => {
    const item = getState().ui.editMenuPage.params?.item;
    if (item?.id !== itemId) return;
    const changed = {...item, appliedSelfMenuPromotion, incomingSelfMenuPromotion};
    dispatch(setEditMenuPage({params: {item: changed}}));
  };

/** Creates a discount for an existing item, then saves the item, even if the server refuses the discount. */
const saveWithNewDiscount =
  (input: UpdateMenuInput, item: MenuItem, discount: DiscountTerms, shop: Business) =>
  async (dispatch: Parameters<AppThunk>[0]): Promise<LoadedMenuItem> => {
    const body = {...discount, menuItemGid: item.id};
    const [created, discountFailure] = await execPromise(dispatch(actionsPromotion.createSMPPromotion(body, shop)));
    if (created) {
      dispatch(storeDiscountInForm(item.id, {appliedSelfMenuPromotion: {...discount, id: String(created.id)}}));
    }
    const [saved, itemFailure] = await execPromise(dispatch(actionsMenu.updateMenu(input)));
    if (saved) {
      // If only the response about the discount was lost, the saved item has the discount.
      if (!getItemDiscount(saved)) showFailure(discountFailure);
      return saved;
    }
    // The response about the discount may have been lost: see whether the item has it.
    const loadItem = actionsMenu.getSingleMenuItemById(item.id, shop.businessInformation.id);
    const [newestItem] = await execPromise(dispatch(loadItem));
    if (newestItem && getItemDiscount(newestItem)) dispatch(storeDiscountInForm(item.id, newestItem));
    throw itemFailure;
  };

/**
 * Saves the form of an existing item. Values that staff haven't changed are sent as they are on the server now, so that
 * the changes of other devices stay.
 */
const updateItem =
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
        const isLibraryPhoto = photo === form.photo.selectedDefaultPhotoId;
        const menu = {
          ...values,
          photoId: isLibraryPhoto ? undefined : photo,
          selectedDefaultPhotoId: isLibraryPhoto ? photo : undefined,
        };
        const input = {userId, menu, channels};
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

/**
 * Creates the item in the form. If an earlier try has created it, but the response was lost, that item is changed
 * instead of creating it twice.
 */
const createItemOnce =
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

/** Reloads the lists in which the changed item may appear or disappear. */
const reloadLists =
  (userId: number, {businessInformation: {id: businessId, checker: businessChecker}}: Business): AppThunk =>
  dispatch => {
    fireAndForget(dispatch(actionsMenu.getMenuItemsUncategory({userId, businessId})));
    fireAndForget(dispatch(actionsMenu.getPopularMenuPick({userId, businessId, businessChecker, size: 6})));
  };

/** Shows an alert that the name is taken. Also marks the field, unless staff have typed another name by now. */
const showNameTaken =
  (sentForm: ItemForm, sentName: string | null | undefined): AppThunk =>
  (dispatch, getState) => {
    const errorMessage = t('menu.editMenu.alertDuplicateMenu.message', {value: sentName});
    const {primaryName} = sentForm;
    if (getState().ui.editMenuPage.primaryName.value === primaryName.value) {
      dispatch(setEditMenuPage({primaryName: {...primaryName, errorMessage}}));
    }
    dispatch(actionsAlert.setCustomAlert(t('menu.editMenu.alertDuplicateMenu.title'), errorMessage));
  };

/**
 * Creates the item in the form, or changes the opened one. Returns true if it is saved. Tells staff about each failure,
 * except if nobody is signed in.
 */
export const saveItem =
  (options: SaveOptions): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const {formId, shop, openedForm, origin} = options;
    const userId = selectUserId(getState());
    if (!userId) return false;
    const form = getState().ui.editMenuPage;
    const input = toSentInput(userId, shop, form);
    if (!dispatch(checkItem(input, form, options))) return false;
    if (!dispatch(ensureChannelsLoaded(input, form, shop))) return false;

    trackDefaultPhoto(form);
    const openedItem = openedForm.params?.item;
    const save = openedItem ? updateItem(formId, form, shop, openedItem) : createItemOnce(formId, form, shop);
    const [saved, error] = await execPromise(dispatch(save));
    if (isCreateMenuItem(input)) {
      trackNewItem(input, saved, {...origin, isDiscounted: Boolean(form.smpPromotion)});
      if (saved) dispatch(actionsToast.show(t('menu.addNewMenuToast')));
    } else {
      dispatch(reloadLists(userId, shop));
    }
    trackSave(input);

    const isNameTaken =
      error instanceof THandleErrorResponse && error.errorMessage.includes('already has a product name');
    if (isNameTaken) dispatch(showNameTaken(form, input.menu.name.primary));
    else showFailure(error);
    return Boolean(saved);
  };
