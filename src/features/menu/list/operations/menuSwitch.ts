import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import {getUnavailableOptionEnabled} from '@/config/flags';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {isOptionUnavailable} from '@/features/menu/options/requiredOptions';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {whileItemIsBusy} from '@/shared/menu/operations/whileItemIsBusy';
import {eventMenu, type LoadedMenuItem} from '@/shared/menu/state/menu';
import {isBundleItemName} from '@/shared/promotions/bundleNames';
import {checkPermission} from '@/store/currentReaders';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';

import {manageMenuTracker} from '../menuTracker';

/**
 * - `property`: all options of an item.
 * - `soldOutIds`: the ids of its sold out options. For a bundle, the ids of the original options.
 */
export type RequiredOptions = {property: MenuOption[]; soldOutIds: string[]};

/**
 * Loads the options of an item that customers can't order, since some of its options are sold out. Returns undefined
 * after a failure, or if customers can order the item by now.
 */
const loadSoldOutOptions =
  ({id}: LoadedMenuItem, businessId: number): AppThunk<Promise<RequiredOptions | undefined>> =>
  async dispatch => {
    const [item, failure] = await execPromise(
      whileItemIsBusy(dispatch, id, () => dispatch(actionsMenu.getSingleMenuItemById(id, businessId))),
    );
    showFailure(failure);
    if (!item?.isOptionSoldOut) return undefined;
    // A bundle has its own copies of the options. The list of options only has the originals, so return their ids.
    const isBundle = isBundleItemName(item.name, getRemoteConfigValue('bundlePromotion').keywordMenuItem);
    const soldOutIds = item.properties
      .filter(isOptionUnavailable)
      .flatMap(option => (isBundle ? option.initialMenuPropertyId : option.id) ?? []);
    return {property: item.properties, soldOutIds};
  };

/**
 * Handles a press on the switch of an item. The switch shows whether customers can order the item. So while required
 * options are sold out, it stays off even if the item's status is "AVAILABLE", and `explain` is called with the
 * options.
 */
export const turnMenuSwitch =
  (item: LoadedMenuItem, explain: (options: RequiredOptions) => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const {id, availableStatus, isOptionSoldOut} = item;
    const restaurantId = getState().restaurant.value?.id;
    manageMenuTracker.onMenuSwitchChange(id, availableStatus);
    if (!checkPermission('MENU_UPDATE_STATUS')) {
      dispatch(actionsAlert.tellNoEditPermission());
      return;
    }
    if (restaurantId === undefined) return;
    const isAvailable = availableStatus === 'AVAILABLE';
    const isBlockedByOptions = getUnavailableOptionEnabled() && isOptionSoldOut;
    const isSwitchOn = isAvailable && !isBlockedByOptions;
    if (isSwitchOn) {
      // Opens the dialog that asks until when the item is sold out.
      dispatch(eventMenu.setSelectedMenuChangeStatus(item));
      return;
    }
    if (isBlockedByOptions) {
      const options = await dispatch(loadSoldOutOptions(item, restaurantId));
      if (options) explain(options);
    }
    if (!isAvailable) {
      await execPromise(dispatch(actionsMenu.updateMenuStatus({id, restaurantId, status: 'AVAILABLE'})));
    }
  };
