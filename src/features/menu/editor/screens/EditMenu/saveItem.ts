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
import {actionsEditMenuPage, type EditMenuPage} from '../../state/editMenuPage';
import {type DiscountTerms, discountInput, discountTerms} from './discountInput';
import {findFaults} from './itemFaults';
import {getItemDiscount, toItemForm} from './itemForm';
import {type Origin, trackDefaultPhoto, trackNewItem, trackSave} from './saveTracker';

const {setEditMenuPage} = actionsEditMenuPage;

export const isCreateMenuItem = ({menu}: UpdateMenuInput) => !menu.id;

function toInput(userId: number, shop: Business, page: EditMenuPage): UpdateMenuInput {
  const input = toItemInput(userId, shop.businessInformation.id, page);
  return page.isComboMenu ? mutateComboMenu(input, page.comboConfig) : input;
}

/** Returns the fields of the item and its discount, as they are in the form. */
function toFields(userId: number, shop: Business, page: EditMenuPage) {
  const {menu, channels} = toInput(userId, shop, page);
  const {photoId, selectedDefaultPhotoId, ...fields} = menu;
  const photo = selectedDefaultPhotoId ?? photoId;
  return {...fields, photo, channels, discount: discountTerms(page)};
}
type ItemFields = ReturnType<typeof toFields>;

/** A discount depends on the prices that it lowers. If staff change one of them, the form's values count for all. */
const together: FieldGroups<ItemFields> = [['unit'], ['discount', 'price', 'selfPickupPrice']];

/** Returns the fields that the form would send if it was filled with this item and left unchanged. */
function toUntouchedFields(
  item: MenuItem,
  userId: number,
  shop: Business,
  page: EditMenuPage,
  {menu, partnerPromotion}: RootState,
): ItemFields {
  const form = toItemForm(item, {
    partners: partnerPromotion.value,
    groups: menu.value.groups,
    isTranslated: getExpatTranslationEnabled(),
    isPharmacy: page.isMartPharmacy,
    isBundle: () => page.isBundleMenu,
  });
  return toFields(userId, shop, {...page, ...form});
}

/**
 * - `opened`: the form as it was filled when the editor opened.
 * - `lacksPickup`: the shop certainly doesn't sell for self-pickup.
 */
type Subject = {opened: EditMenuPage; lacksPickup: boolean};

/** Marks wrong input in the form. Returns true if the item can be saved. */
const checkItem =
  (
    input: UpdateMenuInput,
    page: EditMenuPage,
    {businessInformation, posEnabled}: Business,
    {opened, lacksPickup}: Subject,
  ): AppThunk<boolean> =>
  (dispatch, getState) => {
    const {id, uiMode, deliveryCartSize} = businessInformation;
    const groups = holdsMenuOf(getState(), id) ? menuGroupSelectors.getMenuGroups(getState()) : [];
    const limits = {
      isMart: isMart(uiMode),
      lacksPickup,
      posEnabled,
      highestPrice: deliveryCartSize?.tvw ?? Infinity,
      recommendedGroupId: groups.find(({recommended}) => recommended)?.id,
    };
    const faults = findFaults(input, page, limits, opened);
    dispatch(setEditMenuPage({smpPromotionError: {}, ...faults}));
    if (faults) dispatch(actionsAlert.setCustomAlert(t('menu.errorMenuTitle'), t('menu.errorMenuMessage')));
    return !faults;
  };

/**
 * Returns true if the sales channels have loaded, or aren't needed. Otherwise loads them and shows an alert, since a
 * new item would be on no channel.
 */
const ensureChannelsLoaded =
  ({menu}: UpdateMenuInput, page: EditMenuPage, {businessInformation, posEnabled}: Business): AppThunk<boolean> =>
  (dispatch, getState) => {
    const needsChannels = !menu.id && posEnabled && !page.isComboMenu && !page.isBundleMenu;
    const {value, isFetching} = getState().multiChannel;
    if (!needsChannels || value) return true;
    if (!isFetching) fireAndForget(dispatch(actionsMultiChannel.getMultiChannel(businessInformation.id)));
    const message = t(isFetching ? 'menu.errorMenuMessage' : 'manageBranch.errorState.cannotGetData');
    dispatch(actionsAlert.setCustomAlert(t('menu.saleChannel'), message));
    return false;
  };

type Discounts = Pick<MenuItem, 'appliedSelfMenuPromotion' | 'incomingSelfMenuPromotion'>;

/** Stores the discount that the item has on the server. Otherwise the next save would add a second one. */
const storeDiscount =
  (itemId: string, {appliedSelfMenuPromotion, incomingSelfMenuPromotion}: Discounts): AppThunk =>
  (dispatch, getState) => {
    const item = getState().ui.editMenuPage.params?.item;
    if (item?.id !== itemId) return;
    const changed = {...item, appliedSelfMenuPromotion, incomingSelfMenuPromotion};
    dispatch(setEditMenuPage({params: {item: changed}}));
  };

/**
 * Saves the item even if its new discount is refused. If only the response about the discount was lost, the saved item
 * has the discount.
 */
const saveWithNewDiscount =
  (input: UpdateMenuInput, item: MenuItem, terms: DiscountTerms, shop: Business) =>
  async (dispatch: Parameters<AppThunk>[0]): Promise<LoadedMenuItem> => {
    const body = {...terms, menuItemGid: item.id};
    const [created, failure] = await execPromise(dispatch(actionsPromotion.createSMPPromotion(body, shop)));
    if (created) dispatch(storeDiscount(item.id, {appliedSelfMenuPromotion: {...terms, id: String(created.id)}}));
    const [saved, error] = await execPromise(dispatch(actionsMenu.updateMenu(input)));
    if (saved && !getItemDiscount(saved)) showFailure(failure);
    if (saved) return saved;
    const reload = actionsMenu.getSingleMenuItemById(item.id, shop.businessInformation.id);
    const [stored] = await execPromise(dispatch(reload));
    if (stored && getItemDiscount(stored)) dispatch(storeDiscount(item.id, stored));
    throw error;
  };

const updateItem =
  (formId: string, page: EditMenuPage, shop: Business, opened: MenuItem): AppThunk<Promise<LoadedMenuItem>> =>
  (dispatch, getState) => {
    const state = getState();
    const userId = requireUserId(state);
    const restaurantId = shop.businessInformation.id;
    const toRequest = (item: MenuItem) => toUntouchedFields(item, userId, shop, page, state);
    const save = saveMergedChanges({
      form: formId,
      read: actionsMenu.getSingleMenuItemById(opened.id, restaurantId),
      opened,
      edited: toFields(userId, shop, page),
      toRequest,
      together,
      send({photo, channels, discount, ...fields}, newest) {
        const isLibraryPhoto = photo === page.photo.selectedDefaultPhotoId;
        const menu = {
          ...fields,
          photoId: isLibraryPhoto ? undefined : photo,
          selectedDefaultPhotoId: isLibraryPhoto ? photo : undefined,
        };
        const input = {userId, menu, channels};
        // If the form has no discount, a new one of a colleague stays. Only the close button removes discounts.
        const terms = discount ?? toRequest(newest).discount;
        if (!terms) return actionsMenu.updateMenu(input);
        if (!getItemDiscount(newest)) return saveWithNewDiscount(input, opened, terms, shop);
        return actionsMenu.updatePromotionMenu(input, discountInput(terms, restaurantId, newest));
      },
    });
    return dispatch(save);
  };

const createItem =
  (page: EditMenuPage, shop: Business): AppThunk<Promise<LoadedMenuItem>> =>
  (dispatch, getState) => {
    const input = toInput(requireUserId(getState()), shop, page);
    const terms = discountTerms(page);
    if (!terms) return dispatch(actionsMenu.createMenu(input));
    return dispatch(actionsMenu.createPromotionMenu(input, discountInput(terms, shop.businessInformation.id)));
  };

/** Changes the item that an earlier try has created, and deletes its discount if the form has none any more. */
const updateCreatedItem =
  (formId: string, page: EditMenuPage, shop: Business, created: MenuItem): AppThunk<Promise<LoadedMenuItem>> =>
  async dispatch => {
    const removedDiscount = page.smpPromotion ? undefined : getItemDiscount(created);
    if (removedDiscount) await dispatch(actionsMenu.deletePromotion(removedDiscount.id, created.id, shop));
    const item = removedDiscount
      ? {...created, appliedSelfMenuPromotion: null, incomingSelfMenuPromotion: null}
      : created;
    return dispatch(updateItem(formId, {...page, params: {item}}, shop, item));
  };

const createItemOnce =
  (formId: string, page: EditMenuPage, shop: Business): AppThunk<Promise<LoadedMenuItem>> =>
  (dispatch, getState) => {
    const state = getState();
    const userId = requireUserId(state);
    const restaurantId = shop.businessInformation.id;
    const {photo, ...edited} = toFields(userId, shop, page);
    const save = createRecordOnce({
      form: formId,
      read: requests =>
        readItemsNamed(
          restaurantId,
          requests.flatMap(({menuGroupIds}) => (menuGroupIds ?? []).map(String)),
          requests.map(({name}) => name.primary ?? ''),
        ),
      edited,
      photo,
      toRequest(item: MenuItem, {id, nonVat, menuStatus, outOfStock, description, channels}) {
        // The server may add or change the fields that are copied from the request here.
        const {photo: _photo, ...stored} = toUntouchedFields(item, userId, shop, page, state);
        return {...stored, id, nonVat, menuStatus, outOfStock, description, channels};
      },
      save: created => (created ? updateCreatedItem(formId, page, shop, created) : createItem(page, shop)),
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

/** Shows that the name is taken. The field is only marked if it still has this name. */
const showNameTaken =
  (page: EditMenuPage, value: string | null | undefined): AppThunk =>
  (dispatch, getState) => {
    const errorMessage = t('menu.editMenu.alertDuplicateMenu.message', {value});
    if (getState().ui.editMenuPage.primaryName.value === page.primaryName.value) {
      dispatch(setEditMenuPage({primaryName: {...page.primaryName, errorMessage}}));
    }
    dispatch(actionsAlert.setCustomAlert(t('menu.editMenu.alertDuplicateMenu.title'), errorMessage));
  };

/** Creates the item in the form, or changes the opened one. Returns true if it is saved. */
export const saveItem =
  (formId: string, shop: Business, origin: Origin, subject: Subject): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const userId = selectUserId(getState());
    if (!userId) return false;
    const page = getState().ui.editMenuPage;
    const input = toInput(userId, shop, page);
    if (!dispatch(checkItem(input, page, shop, subject))) return false;
    if (!dispatch(ensureChannelsLoaded(input, page, shop))) return false;

    trackDefaultPhoto(page);
    const {item} = subject.opened.params ?? {};
    const [saved, error] = await execPromise(
      dispatch(item ? updateItem(formId, page, shop, item) : createItemOnce(formId, page, shop)),
    );
    if (isCreateMenuItem(input)) {
      trackNewItem(input, saved, {...origin, isDiscounted: Boolean(page.smpPromotion)});
      if (saved) dispatch(actionsToast.show(t('menu.addNewMenuToast')));
    } else {
      dispatch(reloadLists(userId, shop));
    }
    trackSave(input);
    const isTaken = error instanceof THandleErrorResponse && error.errorMessage.includes('already has a product name');
    if (isTaken) dispatch(showNameTaken(page, input.menu.name.primary));
    else showFailure(error);
    return Boolean(saved);
  };
