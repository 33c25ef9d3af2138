import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {showFailure} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import {THandleErrorResponse} from '@/services/graphql/errors';
import type {UpdateMenuInput} from '@/services/graphql/types.generated';
import {holdsMenuOf} from '@/shared/menu/heldMenu';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {Business} from '@/store/business';
import {isMart} from '@/store/mart';
import {actionsAlert} from '@/store/operations/alert';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';
import {actionsMultiChannel} from '../../../channels/operations/multiChannel';
import {actionsEditMenuPage, type ItemForm} from '../../state/editMenuPage';
import {createItemOnce} from './createItem';
import {findFaults} from './itemFaults';
import {toSentInput} from './itemValues';
import {type Origin, trackDefaultPhoto, trackNewItem, trackSave} from './saveTracker';
import {updateItem} from './updateItem';

const {setEditMenuPage} = actionsEditMenuPage;

type SaveOptions = {
  /** Identifies the open editor, so that a retry after a lost response doesn't create the item twice. */
  formId: string;
  shop: Business;
  openedForm: ItemForm;
  origin: Origin;
};

export const isCreateMenuItem = ({menu}: UpdateMenuInput) => !menu.id;

/**
 * Creates the item in the form, or changes the opened one. Call `checkItem` before. Returns true if the item is saved.
 * Tells staff about each failure, except if nobody is signed in.
 */
export const saveItem =
  (options: SaveOptions): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const {formId, shop, openedForm, origin} = options;
    const userId = selectUserId(getState());
    if (!userId) return false;
    const form = getState().ui.editMenuPage;
    const input = toSentInput(userId, shop, form);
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

type CheckOptions = {shop: Business; openedForm: ItemForm; lacksPickup: boolean; isPhotoUploading: boolean};

/** Returns true if the item can be saved. Otherwise marks wrong input in the form, and shows an alert. */
export const checkItem =
  ({shop, openedForm, lacksPickup, isPhotoUploading}: CheckOptions): AppThunk<boolean> =>
  (dispatch, getState) => {
    const userId = selectUserId(getState());
    if (!userId) return false;
    const form = getState().ui.editMenuPage;
    const input = toSentInput(userId, shop, form);
    const {id, uiMode, deliveryCartSize} = shop.businessInformation;
    const groups = holdsMenuOf(getState(), id) ? menuGroupSelectors.getMenuGroups(getState()) : [];
    const rules = {
      isMart: isMart(uiMode),
      isPhotoUploading,
      lacksPickup,
      posEnabled: shop.posEnabled,
      highestPrice: deliveryCartSize?.tvw ?? Infinity,
      recommendedGroupId: groups.find(({recommended}) => recommended)?.id,
    };
    const {isValid, marks} = findFaults(input, form, rules, openedForm);
    dispatch(setEditMenuPage({smpPromotionError: {}, ...marks}));
    if (isValid) return dispatch(ensureChannelsLoaded(input, form, shop));
    dispatch(actionsAlert.setCustomAlert(t('menu.errorMenuTitle'), t('menu.errorMenuMessage')));
    return false;
  };

/**
 * Returns true if the sales channels have loaded, or aren't needed. Otherwise loads them and shows an alert, since a
 * new item would be on no channel.
 */
const ensureChannelsLoaded =
  (input: UpdateMenuInput, form: ItemForm, {businessInformation, posEnabled}: Business): AppThunk<boolean> =>
  (dispatch, getState) => {
    const needsChannels = isCreateMenuItem(input) && posEnabled && !form.isComboMenu && !form.isBundleMenu;
    const {value, isFetching} = getState().multiChannel;
    if (!needsChannels || value) return true;
    if (!isFetching) fireAndForget(dispatch(actionsMultiChannel.getMultiChannel(businessInformation.id)));
    const message = t(isFetching ? 'menu.errorMenuMessage' : 'manageBranch.errorState.cannotGetData');
    dispatch(actionsAlert.setCustomAlert(t('menu.saleChannel'), message));
    return false;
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
