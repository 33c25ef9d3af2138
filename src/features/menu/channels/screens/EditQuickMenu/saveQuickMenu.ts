import {execPromise} from '@/base/execPromise';
import {hasEqualContent} from '@/base/mergeChanges';
import {showFailure} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import type {CreateMenuInput} from '@/services/graphql/types.generated';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {readItemsNamed} from '@/shared/menu/operations/itemsNamed';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {createRecordOnce} from '@/store/operations/newRecord';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';
import {eventEditQuickMenuPage} from '../../state/editQuickMenuPage';
import {findFaults, mapAddQuickMenus} from './quickMenu';

// A form creates several items with one request, but `createRecordOnce` expects one record for each request. So the
// items of a request together count as one record here: a batch.

type Batch = {id: string; items: LoadedMenuItem[]};
type CreateRequest = {data: CreateMenuInput[]};

const toBatch = (items: LoadedMenuItem[]): Batch => ({id: items.map(({id}) => id).join(), items});

const hasSameName = ({menu}: CreateMenuInput, {name}: LoadedMenuItem) => menu.name.primary === name.primary;

/**
 * Returns a batch for each request: the items on the server that have the names from this request. `requests`: the
 * present one, and those of earlier tries.
 */
const readBatches =
  (restaurantId: number, requests: CreateRequest[]): AppThunk<Promise<Batch[]>> =>
  async dispatch => {
    const menus = requests.flatMap(({data}) => data.map(({menu}) => menu));
    const groupIds = menus.flatMap(({menuGroupIds}) => (menuGroupIds ?? []).map(String));
    const names = menus.map(({name}) => name.primary ?? '');
    const found = await dispatch(readItemsNamed(restaurantId, groupIds, names));
    return requests.map(({data}) => toBatch(found.filter(item => data.some(input => hasSameName(input, item)))));
  };

/**
 * Returns the input that would create `item`, to compare it with `input`. Only the price, the groups and the partner's
 * item matter, so the other fields are copied from `input`.
 */
function toCreatingInput(item: LoadedMenuItem, input: CreateMenuInput, restaurantId: number): CreateMenuInput {
  const {price, partnerMenuItemId} = item;
  const {menu} = input;
  // The order of the groups doesn't matter.
  const isInSameGroups = hasEqualContent([...item.menuGroupIds].sort(), menu.menuGroupIds?.map(String).sort());
  const menuGroupIds = isInSameGroups ? menu.menuGroupIds : item.menuGroupIds;
  return {...input, menu: {...menu, restaurantId, partnerMenuItemId, price: price?.exact, menuGroupIds}};
}

/** Equals no request that a form has sent, since forms send at least one item. */
const noRequest: CreateRequest = {data: []};

/** Returns the request that would create the batch. If the result equals `request`, `request` has created the batch. */
function toCreatingRequest({items}: Batch, {data}: CreateRequest, restaurantId: number): CreateRequest {
  const inputs = data.flatMap(input => {
    const item = items.find(candidate => hasSameName(input, candidate));
    return item ? toCreatingInput(item, input, restaurantId) : [];
  });
  const hasOtherItems = inputs.length !== items.length;
  return hasOtherItems ? noRequest : {data: inputs};
}

/**
 * Saves the items of the form. `createdBefore`: items that an earlier try has created. They are updated, or deleted if
 * the form no longer has them.
 */
const saveItems =
  (
    restaurantId: number,
    userId: number,
    data: CreateMenuInput[],
    createdBefore: LoadedMenuItem[],
  ): AppThunk<Promise<Batch>> =>
  async dispatch => {
    const findCreated = (input: CreateMenuInput) => createdBefore.find(item => hasSameName(input, item));
    const missing = data.filter(input => !findCreated(input));
    const removed = createdBefore.filter(item => !data.some(input => hasSameName(input, item)));
    // The missing items first: if the server refuses them, nothing else changes.
    const response =
      missing.length > 0 ? await dispatch(actionsMenu.createQuickMenuItems({userId, data: missing})) : {data: []};
    const updated = await Promise.all(
      data.flatMap(input => {
        const item = findCreated(input);
        if (!item) return [];
        const {menu, channels} = input;
        return dispatch(actionsMenu.updateMenu({userId, menu: {...menu, id: item.id}, channels}));
      }),
    );
    await Promise.all(removed.map(({id}) => dispatch(actionsMenu.deleteMenuItem({id, restaurantId}))));
    return toBatch([...updated, ...response.data.flatMap(({menu}) => menu ?? [])]);
  };

/**
 * Creates the items. If an earlier try has created them, but the response was lost, these items are updated instead of
 * creating them twice.
 */
const createItemsOnce = (formId: string, restaurantId: number, userId: number, data: CreateMenuInput[]) =>
  createRecordOnce({
    formId,
    read: requests => readBatches(restaurantId, requests),
    edited: {data},
    toRequest: (batch: Batch, request: CreateRequest) => toCreatingRequest(batch, request, restaurantId),
    save: created => saveItems(restaurantId, userId, data, created?.items ?? []),
  });

/**
 * Creates the items of the form on the menu. Returns them, or undefined if they weren't saved. `formId`: the `useId()`
 * of the form.
 */
export const saveQuickMenu =
  (
    formId: string,
    {businessInformation: {id}, posEnabled}: Business,
  ): AppThunk<Promise<LoadedMenuItem[] | undefined>> =>
  async (dispatch, getState) => {
    const form = getState().ui.editQuickMenuPage;
    const userId = selectUserId(getState());
    if (!userId) return undefined;
    const faults = findFaults(form, posEnabled);
    if (faults) {
      dispatch(eventEditQuickMenuPage.setEditQuickMenuPage(faults));
      dispatch(actionsAlert.setCustomAlert(t('menu.errorMenuTitle'), t('menu.errorMenuMessage')));
      return undefined;
    }
    const create = createItemsOnce(formId, id, userId, mapAddQuickMenus(form, id, posEnabled));
    const [created, failure] = await execPromise(dispatch(create));
    if (created) dispatch(actionsToast.show(t('addQuickMenu.newItemAdded')));
    else showFailure(failure);
    return created?.items;
  };

/** Adds the fields that a combo promotion needs. */
const mapPartnerMenu = (created: LoadedMenuItem[], restaurantId: number): MenuItem[] =>
  created.map(item => ({...item, restaurantId, price: {...item.price, exact: item.price?.exact ?? 0}}));

/** Adds the new items to the combo promotion that staff are creating. */
export const addToCombo =
  (created: LoadedMenuItem[], restaurantId: number): AppThunk =>
  (dispatch, getState) => {
    const {partnerMenu, error} = getState().ui.comboPromotionPage;
    dispatch(
      actionsComboPromotionPage.setComboPromotionPage({
        partnerMenu: [...partnerMenu, ...mapPartnerMenu(created, restaurantId)],
        error: {...error, errNoPartnerMenu: false},
      }),
    );
  };
