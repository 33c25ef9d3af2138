/*
 * Loads the dishes and promotions that staff may mark as sold out, and changes their status on the
 * server. `loadSoldOutCandidates` takes the order in the `disableOrderItemConfirmation` state,
 * which must be set before, and fills three lists there: plain items, structured items and
 * promotions. The update thunks each start a request and hand its promise to `applyChange`, which
 * updates the lists only after the server has agreed. In between, `updatingItemId` marks the entry
 * as busy.
 */
import type {PayloadAction} from '@reduxjs/toolkit';

import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import {selectBusinessOf} from '@/features/orders/order/cancelLimits';
import {eventDisableOrderItemConfirmation} from '@/features/orders/order/state/disableOrderItemConfirmation';
import type {TGenMenuStatus, TGenPropertyValueStatusInput} from '@/services/graphql/enums';
import {THandleErrorResponse} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {AppThunk, RootState} from '@/store/types';

import {getSoldOutCandidates, toPromotionEntry, withOrderedChoices} from './soldOutCandidates';

const {
  setMenuItemList,
  setMenuItemLoading,
  setPromotionMenuList,
  setStructuredMenuList,
  setStructuredMenuLoading,
  setUpdatingItemId,
  updateMenuItemStatus,
  updateOptionValueStatus,
  updatePromotionMenuItemStatus,
  updatePromotionOptionValueStatus,
} = eventDisableOrderItemConfirmation;

/** Returns the shop of the items. Don't use the open order's shop: staff may have opened another order since. */
export const selectSoldOutItemsShop = (state: RootState) =>
  selectBusinessOf(state, state.disableOrderItemConfirmation.order ?? undefined);

/** Loads a list of the screen, and drops it if staff have left the screen meanwhile. After a failure it stays empty. */
const loadList =
  <List>(
    setLoading: (isLoading: boolean) => PayloadAction<boolean>,
    setList: (list: List) => PayloadAction<List>,
    load: () => Promise<List>,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // The order object serves as the mark of this visit. It is compared by identity after the
    // request, so a list that arrives late can't end up beside another order.
    const {order} = getState().disableOrderItemConfirmation;
    dispatch(setLoading(true));
    const [list] = await execPromise(load());
    if (getState().disableOrderItemConfirmation.order !== order) return;
    // `execPromise` gives a pair of result and failure instead of throwing. After a failure there
    // is no list to set, but the loading flag below is still cleared.
    if (list) dispatch(setList(list));
    dispatch(setLoading(false));
  };

/** Loads the record of an ordered item. Returns undefined if the item has left the menu: the response then lacks it. */
const loadItem =
  (id: string | null | undefined, businessId: number): AppThunk<Promise<MenuItem | undefined>> =>
  async dispatch => {
    // Throwing makes the whole list fail, whereas returning undefined would drop the item
    // silently, as if it had left the menu.
    if (!id) throw new Error('Invalid menu item');
    const [item, failure] = await execPromise(dispatch(actionsMenu.getSingleMenuItemById(id, businessId)));
    // Only this kind of failure counts as a failed request. With any other one, `item` is missing
    // and the caller filters it out.
    const hasRequestFailed = failure instanceof THandleErrorResponse;
    if (hasRequestFailed) {
      showFailure(failure);
      // Thrown again after it is shown, so that `Promise.all` in the caller rejects. One failed
      // request thus leaves the list empty rather than incomplete.
      throw failure;
    }
    return item;
  };

/** Loads the items that staff may mark as sold out, with their present status on the menu. */
export const loadSoldOutCandidates = (): AppThunk => (dispatch, getState) => {
  const business = selectSoldOutItemsShop(getState())?.businessInformation;
  const {items, structuredOrderItems, promotionItems} = getSoldOutCandidates(getState().disableOrderItemConfirmation);
  // Both ids come from here: the numeric one loads menu items, and the public one goes into the
  // promotion entries for their later updates.
  if (!business) return;
  const {id: businessId, publicId} = business;

  const loadItems = async () => {
    // The requests run at the same time, yet the records keep the sequence of the order, since
    // `Promise.all` returns results by position.
    const records = await Promise.all(items.map(({menuItemGid}) => dispatch(loadItem(menuItemGid, businessId))));
    // These items were ordered without choices.
    return records.filter(record => record !== undefined).map(record => ({...record, properties: []}));
  };
  const loadStructuredItems = async () => {
    const records = await Promise.all(
      structuredOrderItems.map(async item => {
        const record = await dispatch(loadItem(item.menuItemGid, businessId));
        // Passes undefined on for an item that has left the menu, so that `withOrderedChoices`
        // receives only real records. The filter below then removes the gap.
        return record && withOrderedChoices(record, item);
      }),
    );
    return records.filter(record => record !== undefined);
  };
  // Promotions need no request, because their entries are built from the order itself. The list is
  // set even if it is empty, while the two menu lists are loaded only if the order has such items.
  dispatch(setPromotionMenuList(promotionItems.map(item => toPromotionEntry(item, publicId))));
  if (items.length > 0) void dispatch(loadList(setMenuItemLoading, setMenuItemList, loadItems));
  if (structuredOrderItems.length > 0) {
    void dispatch(loadList(setStructuredMenuLoading, setStructuredMenuList, loadStructuredItems));
  }
};

/** Waits for a change of a status on the server, and then dispatches `listUpdate`. `change` shows its own failure. */
const applyChange =
  (id: string, change: Promise<unknown>, listUpdate: PayloadAction<unknown>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Set before the wait, so that the entry is busy for the whole request.
    dispatch(setUpdatingItemId(id));
    // The list is updated only if `change` succeeds. If it fails, the entry keeps its former
    // status, and `execPromise` holds the rejection so that the next line still runs.
    await execPromise(change.then(() => dispatch(listUpdate)));
    // Another change may have started meanwhile. If A is sent and then B, the id is B when A
    // finishes, so A leaves it alone and B stays busy until its own answer.
    if (getState().disableOrderItemConfirmation.updatingItemId === id) dispatch(setUpdatingItemId(null));
  };

/**
 * The list update is created now but dispatched by `applyChange` after the request. It carries the
 * same id and status that the server gets, so the list needn't be loaded again.
 */
export const updateMenuItemStatusAction =
  (id: string, status: TGenMenuStatus, restaurantId: number): AppThunk<Promise<void>> =>
  dispatch => {
    const change = dispatch(actionsMenu.updateMenuStatus({id, restaurantId, status}));
    return dispatch(applyChange(id, change, updateMenuItemStatus({id, status})));
  };

/**
 * The server needs the shop and the property to find the choice, while the list update finds it by
 * `gid` alone.
 */
export const updateOptionValueStatusAction =
  (propertyId: string, id: string, status: TGenPropertyValueStatusInput): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    const change = dispatch(
      actionsMenuOption.switchChoice(selectSoldOutItemsShop(getState())?.id, propertyId, {id, status}),
    );
    return dispatch(applyChange(id, change, updateOptionValueStatus({gid: id, status})));
  };

/**
 * Promotions are addressed by the public id of the business, unlike dishes, which use the numeric
 * `restaurantId`.
 */
export const updatePromotionMenuItemStatusAction =
  (id: string, status: 'AVAILABLE' | 'OUT_OF_STOCK', publicId: string): AppThunk<Promise<void>> =>
  dispatch => {
    const change = dispatch(actionsPromotion.setRoamlyPromotionStatus(publicId, id, status));
    return dispatch(applyChange(id, change, updatePromotionMenuItemStatus({id, status})));
  };

export const updatePromotionOptionValueStatusAction =
  (
    promotionId: string,
    choiceId: string,
    status: 'AVAILABLE' | 'SUSPENDED',
    publicId: string,
  ): AppThunk<Promise<void>> =>
  dispatch => {
    // This request takes a flag instead of a status: `SUSPENDED` becomes `outOfStock: true` and
    // `AVAILABLE` becomes false. The list update still gets the status itself.
    const input = {businessId: publicId, choiceId, outOfStock: status !== 'AVAILABLE', promotionId};
    const change = getGraphqlSdk().qxPromotionOptionUpdateStatusOutOfStock({in: input});
    return dispatch(applyChange(choiceId, change, updatePromotionOptionValueStatus({valueId: choiceId, status})));
  };
