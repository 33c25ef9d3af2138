import {execPromise} from '@/base/execPromise';
import {failIfPageChanges} from '@/base/failIfPageChanges';
import {getCurrentRoute, goBack, navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {getUnavailableOptionEnabled} from '@/config/flags';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {getGroupById} from '@/shared/menu/menuLists';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import type {MenuGroup} from '@/shared/menu/state/menu';
import type {LoadedMenuOption} from '@/shared/menu/state/menuOption';
import {isBundleGroupName, isBundleItemName} from '@/shared/promotions/bundleNames';
import {isManagedShop} from '@/store/failIfShopChanges';
import {actionsAlert} from '@/store/operations/alert';
import {saveMergedChanges} from '@/store/operations/newestRecord';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import type {FullMenuGroup} from '../list/screens/SelectMultipleMenu/selection';
import {isOptionUnavailable, menuWithOptionsSoldOutTracker} from './requiredOptions';
import {warnOfUnavailableItems} from './unavailableWarning';

/** The single items and whole groups that staff have selected for an option. */
type PickerResult = {option: LoadedMenuOption; restaurantId: number; ids: string[]; fullGroups: FullMenuGroup[]};

export const trackOptionClick = (el: string) => customTrackEvent({ec: 'menuOption', ea: EVENT_ACTION.click, el});

/** Closes the picker, unless the user has left it already. */
const leavePicker = () => {
  if (getCurrentRoute() === 'selectMultipleMenu') goBack();
};

type WarningAnswers = {confirmText: string; onConfirm?: () => void; onCancel?: () => void};

/** Warns that customers can't order items with this option. */
const showUnavailablePopup =
  ({name}: LoadedMenuOption, restaurantId: number, {confirmText, onConfirm, onCancel}: WarningAnswers): AppThunk =>
  dispatch => {
    const title = t('menuOption.addMenuToOption.unavailable.title');
    const text = t('menuOption.addMenuToOption.unavailable.content', {value: name.primary});
    const {onClickPopup, onImpressPopup} = menuWithOptionsSoldOutTracker;
    const cancel = () => {
      onClickPopup('cancelButton', restaurantId, title);
      onCancel?.();
    };
    const confirm = () => {
      onClickPopup('confirmButton', restaurantId, title);
      onConfirm?.();
    };
    const buttons = [
      {text: t('common.cancel'), onPress: cancel},
      {text: confirmText, onPress: confirm},
    ];
    dispatch(warnOfUnavailableItems(title, text, buttons, () => onImpressPopup(restaurantId, title)));
  };

/**
 * Opens the item picker for an option. First loads the items that have the option, since the selection in the picker
 * replaces all of them.
 */
export const openItemPicker =
  (optionId: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    trackOptionClick('menusApplied');
    const userId = requireUserId(getState());
    const restaurantId = getState().restaurant.value?.id;
    if (!restaurantId) return;
    const load = actionsMenuOption.getMenuPropertyById({userId, businessId: restaurantId, id: optionId});
    const option = await failIfPageChanges(() => dispatch(load));
    if (!isManagedShop(restaurantId)) return;

    const linkedItems = option.menuItems ?? [];
    const linkedIds = linkedItems.map(({id}) => id);
    const warnsOfUnavailable = getUnavailableOptionEnabled();
    const isUnavailable = warnsOfUnavailable && isOptionUnavailable(option);
    if (isUnavailable && linkedItems.length === 0) {
      const answers = {confirmText: t('common.continue'), onCancel: leavePicker};
      dispatch(showUnavailablePopup(option, restaurantId, answers));
    }
    navigate('selectMultipleMenu', {
      businessId: restaurantId,
      headerText: t('menuOption.addMenuToOption.chooseMenu', {value: option.name.primary}),
      menuIds: linkedIds,
      menuPropertyMenuItems: linkedItems.map(({gid, menuGroupIds}) => ({gid, menuGroupIds})),
      selectAllEnabled: true,
      selectedCountTextKey: warnsOfUnavailable ? 'menuOption.addMenuToOption.selectedMenuCount' : undefined,
      beforeSave(ids, fullGroups, goOn) {
        const selectedIds = [...ids, ...fullGroups.flatMap(({menuGids}) => menuGids)];
        const hasNew = selectedIds.some(id => !linkedIds.includes(id));
        const needsWarning = isUnavailable && linkedItems.length > 0 && hasNew;
        if (!needsWarning) {
          goOn();
          return;
        }
        const answers = {confirmText: t('common.confirm'), onConfirm: goOn};
        dispatch(showUnavailablePopup(option, restaurantId, answers));
      },
      onSave: (ids, _, fullGroups) => dispatch(savePicked({option, restaurantId, ids, fullGroups})),
    });
  };

/**
 * Saves which items have the option. Keeps the changes that colleagues have made since the picker opened.
 * - `openedOption`: the option as loaded for the picker.
 * - `pickedIds`: the items that staff have selected there.
 * - `send`: gets the ids of all items that will have the option.
 */
export const saveItemsWithOption =
  <Saved>(
    openedOption: LoadedMenuOption,
    businessId: number,
    pickedIds: string[],
    send: (itemIds: string[]) => AppThunk<Promise<Saved>>,
  ): AppThunk<Promise<Saved>> =>
  (dispatch, getState) => {
    const {id} = openedOption;
    const save = saveMergedChanges({
      // The same at each opening of the picker. But `openedOption` is new, so earlier attempts to save don't count.
      formId: id,
      read: actionsMenuOption.getMenuPropertyById({userId: requireUserId(getState()), businessId, id}),
      opened: openedOption,
      edited: [...pickedIds].sort(),
      toRequest: ({menuItems}: LoadedMenuOption) => (menuItems ?? []).map(item => item.id).sort(),
      send,
    });
    return dispatch(save);
  };

/**
 * Splits a selection into single items and whole groups, without the groups of bundles. A group is only sent as a whole
 * if the picker doesn't know all its items. Otherwise its items are enough, and `saveItemsWithOption` can keep the
 * changes of colleagues.
 */
function splitWithoutBundles(ids: string[], fullGroups: FullMenuGroup[], menuGroups: MenuGroup[]) {
  const {keywordMenuGroup} = getRemoteConfigValue('bundlePromotion');
  const groupsWithoutBundles = fullGroups.filter(
    ({menuGroupId}) => !isBundleGroupName(getGroupById(menuGroups, menuGroupId)?.name, keywordMenuGroup),
  );
  const knownIdsInGroups = groupsWithoutBundles.flatMap(({menuGids}) => menuGids);
  const partlyKnownGroups = groupsWithoutBundles.filter(
    ({menuGids: knownIds, numberOfItems}) => knownIds.length < numberOfItems,
  );
  return {itemIds: [...new Set([...ids, ...knownIdsInGroups])], partlyKnownGroups};
}

/**
 * Sends the selection, without groups of bundles and without bundles that had the option when the picker opened.
 * Returns true if saved.
 */
const savePicked =
  ({option, restaurantId, ids, fullGroups}: PickerResult): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    trackOptionClick('addMenusToOption');
    const {keywordMenuItem} = getRemoteConfigValue('bundlePromotion');
    const linkedBundles = option.menuItems?.filter(({name}) => isBundleItemName(name, keywordMenuItem)) ?? [];
    const linkedBundleIds = linkedBundles.map(({id}) => id);
    const {itemIds, partlyKnownGroups} = splitWithoutBundles(ids, fullGroups, getState().menu.value.groups);
    const menuGroupWithItemCount = partlyKnownGroups.map(({menuGroupId, numberOfItems}) => ({
      menuGroupId,
      menuItemCount: numberOfItems,
    }));
    const save = saveItemsWithOption(option, restaurantId, itemIds, mergedIds =>
      actionsMenuOption.updateSelectAllMenuInGroup(
        restaurantId,
        {menuPropertyId: option.id, menuGroupWithItemCount},
        mergedIds.filter(id => !linkedBundleIds.includes(id)),
      ),
    );
    const [response] = await execPromise(dispatch(save));
    if (response?.updateSelectAllMenuInGroup?.message === 'PROCESS_WITH_ASYNC') {
      dispatch(
        actionsAlert.setCustomAlert(t('menuOption.asyncPopup.title'), t('menuOption.asyncPopup.description'), [
          {text: t('menuOption.asyncPopup.understand')},
        ]),
      );
    }
    return Boolean(response);
  };
