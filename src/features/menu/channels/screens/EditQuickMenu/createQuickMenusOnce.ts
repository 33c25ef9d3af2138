import {hasEqualContent} from '@/base/mergeChanges';
import type {CreateMenuInput} from '@/services/graphql/types.generated';
import {readItemsNamed} from '@/shared/menu/operations/itemsNamed';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';

// A form creates several items with one request, but `createRecordOnce` expects one record for each request. So the
// items of a request together count as one record here: a batch.

type Batch = {id: string; items: LoadedMenuItem[]};
type CreateRequest = {data: CreateMenuInput[]};

/**
 * Creates the items. If an earlier try has created them, but the response was lost, these items are updated instead of
 * creating them twice.
 */
export const createQuickMenusOnce = (formId: string, restaurantId: number, userId: number, data: CreateMenuInput[]) =>
  createRecordOnce({
    formId,
    read: requests => readBatches(restaurantId, requests),
    edited: {data},
    toRequest: (batch: Batch, request: CreateRequest) => toCreatingRequest(batch, request, restaurantId),
    save: created => saveItems(restaurantId, userId, data, created?.items ?? []),
  });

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
 * Saves the items of the form. `createdBefore`: items that an earlier try has created. For example, if it has created
 * cola and water, and the form now has cola and tea: creates tea, updates cola, and deletes water.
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
