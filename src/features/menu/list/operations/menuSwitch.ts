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

/** `missing`: the ids, in the list of options, of those that have run out. */
export type RequiredOptions = {property: MenuOption[]; missing: string[]};

/** The options of an item, read anew. Nothing when they can't be told, or no longer keep it from being sold. */
const loadSoldOutOptions =
  ({id}: LoadedMenuItem, businessId: number): AppThunk<Promise<RequiredOptions | undefined>> =>
  async dispatch => {
    const [item, failure] = await execPromise(
      whileItemIsBusy(dispatch, id, () => dispatch(actionsMenu.getSingleMenuItemById(id, businessId))),
    );
    showFailure(failure);
    if (!item?.isOptionSoldOut) return undefined;
    // The options of a bundle are copies of those in the list.
    const isBundle = isBundleItemName(item.name, getRemoteConfigValue('bundlePromotion').keywordMenuItem);
    const missing = item.properties
      .filter(isOptionUnavailable)
      .flatMap(option => (isBundle ? option.initialMenuPropertyId : option.id) ?? []);
    return {property: item.properties, missing};
  };

/**
 * What a press on the switch of an item does. It follows from the item's status: an item whose options ran out stands
 * on "off" though it is available. `explain` gets those options.
 */
export const turnMenuSwitch =
  (item: LoadedMenuItem, explain: (options: RequiredOptions) => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const {id, availableStatus, isOptionSoldOut} = item;
    const restaurantId = getState().restaurant.value?.id;
    manageMenuTracker.onMenuSwitchChange(id, availableStatus);
    if (!checkPermission('MENU_UPDATE_STATUS')) {
      dispatch(actionsAlert.refuseEdit());
      return;
    }
    if (restaurantId === undefined) return;
    const isAvailable = availableStatus === 'AVAILABLE';
    const isBlockedByOptions = getUnavailableOptionEnabled() && isOptionSoldOut;
    if (isBlockedByOptions) {
      const options = await dispatch(loadSoldOutOptions(item, restaurantId));
      if (options) explain(options);
    } else if (isAvailable) {
      // The dialog for this one asks how long it won't be sold.
      dispatch(eventMenu.setSelectedMenuChangeStatus(item));
    }
    if (!isAvailable) {
      await execPromise(dispatch(actionsMenu.updateMenuStatus({id, restaurantId, status: 'AVAILABLE'})));
    }
  };
