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

/** All items that a form creates. `createRecordOnce` handles them as one record. */
type CreatedItems = {id: string; items: LoadedMenuItem[]};
type Request = {data: CreateMenuInput[]};

const toCreatedItems = (items: LoadedMenuItem[]): CreatedItems => ({id: items.map(({id}) => id).join(), items});

const hasSameName = ({menu}: CreateMenuInput, {name}: LoadedMenuItem) => menu.name.primary === name.primary;

/** Returns the items that each request may have created. */
const readCreatedItems =
  (restaurantId: number, requests: Request[]): AppThunk<Promise<CreatedItems[]>> =>
  async dispatch => {
    const menus = requests.flatMap(({data}) => data.map(({menu}) => menu));
    const groupIds = menus.flatMap(({menuGroupIds}) => (menuGroupIds ?? []).map(String));
    const names = menus.map(({name}) => name.primary ?? '');
    const found = await dispatch(readItemsNamed(restaurantId, groupIds, names));
    return requests.map(({data}) => toCreatedItems(found.filter(item => data.some(input => hasSameName(input, item)))));
  };

/** Returns the input that would create this item. Fields that an item lacks are copied from `input`. */
function toInput(item: LoadedMenuItem, input: CreateMenuInput, restaurantId: number): CreateMenuInput {
  const {price, partnerMenuItemId} = item;
  const {menu} = input;
  // The order of the groups doesn't matter.
  const isInSameGroups = hasEqualContent([...item.menuGroupIds].sort(), menu.menuGroupIds?.map(String).sort());
  const menuGroupIds = isInSameGroups ? menu.menuGroupIds : item.menuGroupIds;
  return {...input, menu: {...menu, restaurantId, partnerMenuItemId, price: price?.exact, menuGroupIds}};
}

/** Creates the items that are missing in `stored`, updates the others, and deletes items that the form no longer has. */
const saveItems =
  (
    restaurantId: number,
    userId: number,
    data: CreateMenuInput[],
    stored: LoadedMenuItem[],
  ): AppThunk<Promise<CreatedItems>> =>
  async dispatch => {
    const findStored = (input: CreateMenuInput) => stored.find(item => hasSameName(input, item));
    const missing = data.filter(input => !findStored(input));
    // The new items first: if the server refuses them, nothing else changes.
    const created =
      missing.length > 0 ? await dispatch(actionsMenu.createQuickMenuItems({userId, data: missing})) : {data: []};
    const changed = await Promise.all(
      data.flatMap(({menu, channels}) => {
        const id = findStored({menu})?.id;
        return id ? dispatch(actionsMenu.updateMenu({userId, menu: {...menu, id}, channels})) : [];
      }),
    );
    const removed = stored.filter(item => !data.some(input => hasSameName(input, item)));
    await Promise.all(removed.map(({id}) => dispatch(actionsMenu.deleteMenuItem({id, restaurantId}))));
    return toCreatedItems([...changed, ...created.data.flatMap(({menu}) => menu ?? [])]);
  };

const createItemsOnce = (formId: string, restaurantId: number, userId: number, data: CreateMenuInput[]) =>
  createRecordOnce({
    formId,
    read: requests => readCreatedItems(restaurantId, requests),
    edited: {data},
    toRequest: ({items}: CreatedItems, request: Request) => {
      const inputs = request.data.flatMap(input => {
        const item = items.find(candidate => hasSameName(input, candidate));
        return item ? toInput(item, input, restaurantId) : [];
      });
      // An empty request, which equals no other, if an item wasn't in the request.
      return {data: inputs.length === items.length ? inputs : []};
    },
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
