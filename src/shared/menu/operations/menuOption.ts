/*
 * Loads and changes the options of a shop and keeps the `menuOption` state in line with the
 * server. Changes go to the server first, and the store is updated from the answer, so a failed
 * request leaves the options as they were. Staff can switch choices or change shops while a
 * request runs, which is why the loads read the state again once the answer is there. Loads of the
 * list are dropped if the shop is no longer managed, and newer choices win over loaded ones.
 * Before choices are marked as sold out, the thunks can ask the server which of them are
 * suspended.
 */
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {loadAllPages, loadFirstPages} from '@/base/pagedLists';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {withoutNulls} from '@/base/withoutNulls';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  CreateMenuPropertyInput,
  DeleteMenuItemInPropertyInput,
  GetMenuPropertiesQuery,
  MenuPropertyValueDtoFieldsFragment,
  SetMenuPropertyValueStatusInput,
  SetStockAvailabilitiesInput,
  UpdateMenuItemInPropertyInput,
  UpdateMenuPropertyInput,
  UpdateSelectAllMenuInGroupMutation,
} from '@/services/graphql/types.generated';
import {deleteRecord} from '@/store/deleteRecord';
import {isManagedShop} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import type {ResponsePart} from '@/store/responsePart';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {findMenuItemById, withoutRepeats} from '../menuLists';
import type {MenuOption} from '../menuRecords';
import {eventMenuOption, type LoadedMenuOption} from '../state/menuOption';
import {optionWithoutNulls} from './menuItemLoading';

// Options of menu items, such as the size. The server calls an option a property, and its choices values.

type OptionPage = ResponsePart<GetMenuPropertiesQuery, ['my', 'business', 'menu', 'properties']>;
/**
 * What the server returns after choices were switched. `storeChoices` merges it into the stored
 * option by the id of the choice.
 */
type ChangedChoices = {propertyValues: MenuPropertyValueDtoFieldsFragment[]};

/**
 * A shop with 304 options therefore needs two requests.
 */
const PAGE_SIZE = 300;

const readPage =
  (businessId: number, token?: string): AppThunk<Promise<OptionPage>> =>
  async (_dispatch, getState) => {
    const userId = requireUserId(getState());
    const {my} = await getGraphqlSdk().getMenuProperties({userId, businessId, page: {size: PAGE_SIZE, token}});
    const page = required(my.business?.menu?.properties);
    // Null entries are dropped from the list, and the other fields of the page, such as
    // `nextPage`, are passed on for the next request.
    return {...page, data: withoutNulls(page.data).map(optionWithoutNulls)};
  };

/**
 * Accepts an undefined list, since the store has none before the first load.
 */
const findOption = (options: LoadedMenuOption[] | undefined, id: string) => options?.find(option => option.id === id);

/**
 * Returns a loaded option. If staff have switched its choices since the request, the stored choices are newer and stay.
 */
function withNewerChoices<Option extends MenuOption>(
  option: Option,
  optionsBefore: LoadedMenuOption[] | undefined,
  optionsNow: LoadedMenuOption[] | undefined,
): Option {
  // Compares the arrays themselves and not their contents. `storeChoices` builds a new `values`
  // array, so a switch during the request makes the two differ. If the array was A before the
  // request and is B now, B stays; if it is still A, the loaded choices are used. An option that
  // isn't in the store now also takes the loaded ones.
  const choicesBefore = findOption(optionsBefore, option.id)?.values;
  const choicesNow = findOption(optionsNow, option.id)?.values;
  const areNewer = choicesNow !== undefined && choicesNow !== choicesBefore;
  return areNewer ? {...option, values: choicesNow} : option;
}

const updateStoredOption =
  (id: string, update: (option: LoadedMenuOption) => LoadedMenuOption): AppThunk =>
  (dispatch, getState) => {
    const options = getState().menuOption.value?.data ?? [];
    // The index is looked up at the moment of the update, since options can be added or removed
    // while a request runs. If the id isn't found, the index is -1, `option` is undefined and
    // nothing is dispatched. Callers can therefore update an option without checking that it is
    // loaded.
    const optionIndex = options.findIndex(option => option.id === id);
    const option = options[optionIndex];
    if (option) dispatch(eventMenuOption.editMenuOption({optionIndex, data: update(option)}));
  };

/**
 * Choices that the answer doesn't mention keep their fields: spreading the undefined result of
 * `find` adds nothing. With the choices 1, 2 and 3 and an answer for 2, only 2 changes. The new
 * array that `map` returns is also what tells `withNewerChoices` that something was switched.
 */
const storeChoices = (optionId: string, {propertyValues}: ChangedChoices): AppThunk =>
  updateStoredOption(optionId, option => ({
    ...option,
    values: option.values.map(value => ({...value, ...propertyValues.find(({id}) => id === value.id)})),
  }));

export const actionsMenuOption = {
  /** Loads the first page of options, or as many as the store has. Their `menuItems` stay. */
  getMenuOption:
    (businessId: number): AppThunk<Promise<void>> =>
    (dispatch, getState) =>
      whileFetching(dispatch, eventMenuOption.isFetching, async () => {
        const getOptions = () => getState().menuOption.value?.data;
        // Has to be read before the request is sent. Taken later, it would already contain a
        // switch made in the meantime, and the loaded choices would overwrite that switch.
        const optionsBefore = getOptions();
        const loadPage = (token?: string) => dispatch(readPage(businessId, token));
        // `execPromise` hands over the error as a value, so `hasFailed` can be set before the
        // error is thrown to the caller.
        const [page, failure] = await execPromise(loadFirstPages(loadPage, () => getOptions()?.length ?? 0));
        // After a change of shop, neither the flag nor the options may be written, since the state
        // then belongs to the other shop. The caller still gets the error of a failed load.
        if (isManagedShop(businessId)) dispatch(eventMenuOption.setHasFailed(!page));
        if (!page) throw failure;
        if (!isManagedShop(businessId)) return;
        const optionsNow = getOptions();
        // The items are taken from the store as it is now, so a list that `getMenuPropertyById`
        // loaded during the request is kept too. It stays undefined for an option whose items were
        // never loaded.
        const data = page.data.map(option => ({
          ...withNewerChoices(option, optionsBefore, optionsNow),
          menuItems: findOption(optionsNow, option.id)?.menuItems,
        }));
        dispatch(eventMenuOption.setMenuOption({data, nextPage: page.nextPage}));
      }),

  loadMoreMenuOption:
    (businessId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const token = getState().menuOption.value?.nextPage;
      // Covers both cases without a next page: nothing has been loaded yet, or the last page is
      // already in the store.
      if (!token) return;
      await whileFetching(dispatch, eventMenuOption.isFetching, async () => {
        const page = await dispatch(readPage(businessId, token));
        const current = getState().menuOption.value;
        // The page fits only behind the list that it was requested for. If two calls use the same
        // token, the first to finish stores the next token, and the second finds a different one
        // and drops its page. A reload that moved the token has the same effect.
        if (!isManagedShop(businessId) || current?.nextPage !== token) return;
        // An option that was created on this device is in the store already and can come again
        // with a later page.
        const data = withoutRepeats([...current.data, ...page.data]);
        dispatch(eventMenuOption.setMenuOption({data, nextPage: page.nextPage}));
      });
    },

  /** Updates the choices of the stored options, such as their status. No choice is added or removed, so no row moves. */
  refreshChoices:
    (businessId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      // Kept for the comparison below, so that choices switched during this longer read of all
      // pages aren't set back.
      const optionsBefore = getState().menuOption.value?.data;
      const loaded = await dispatch(actionsMenuOption.readMenuOptions(businessId));
      // Read again after the request, as the list may have grown or been replaced since. Options
      // that only the server has are ignored, because the stored list decides which rows exist.
      const {value} = getState().menuOption;
      if (!value || !isManagedShop(businessId)) return;
      const newest = loaded.map(option => withNewerChoices(option, optionsBefore, value.data));
      const data = value.data.map(option => {
        const choices = findOption(newest, option.id)?.values;
        // Matches choices by id within the stored option. If the store has choices 1 and 2 and the
        // server returns 2 and 3, then 1 stays as it is, 2 is updated and 3 is left out.
        return {...option, values: option.values.map(choice => choices?.find(({id}) => id === choice.id) ?? choice)};
      });
      dispatch(eventMenuOption.setMenuOption({...value, data}));
    },

  /** Returns all options from the server. The store doesn't change. */
  readMenuOptions:
    (businessId: number): AppThunk<Promise<MenuOption[]>> =>
    dispatch =>
      loadAllPages(token => dispatch(readPage(businessId, token))),

  /** The caller shows a failure, such as a name that is taken. */
  createMenuProperty:
    (input: CreateMenuPropertyInput): AppThunk<Promise<LoadedMenuOption>> =>
    async dispatch => {
      const {menuPropertyCreate} = await getGraphqlSdk().menuPropertyCreate({in: input}, {showDefaultAlert: false});
      // A new option is known to have no items, so the list is empty. Undefined would mean that
      // its items haven't been loaded.
      const option = {...required(menuPropertyCreate?.property), menuItems: []};
      // The option is returned even if the shop has changed, but it may not join the list of
      // another shop.
      if (isManagedShop(input.restaurantId)) dispatch(eventMenuOption.addMenuOption(option));
      return option;
    },

  /** The caller shows a failure, such as a name that is taken. */
  updateMenuProperty:
    (input: UpdateMenuPropertyInput): AppThunk<Promise<LoadedMenuOption>> =>
    async (dispatch, getState) => {
      const {menuPropertyUpdate} = await getGraphqlSdk().menuPropertyUpdate({in: input}, {showDefaultAlert: false});
      const changed = required(menuPropertyUpdate?.property);
      // The items of the option are carried over from the store, because the stored option is
      // replaced as a whole below and would lose them otherwise.
      const {menuItems} = findOption(getState().menuOption.value?.data, changed.id) ?? {};
      const option = {...changed, menuItems};
      // Needs no check of the shop: after a change of shop the id isn't found in the list, and
      // nothing is stored.
      dispatch(updateStoredOption(changed.id, () => option));
      return option;
    },

  deleteMenuProperty:
    ({id}: {id: string}): AppThunk<Promise<{id: string}>> =>
    async (dispatch, getState) => {
      await deleteRecord(async options => {
        required((await getGraphqlSdk().menuPropertyDelete({in: {id}}, options)).menuPropertyDelete);
      });
      // Looked up after the server has deleted the option, since its place in the list can change
      // while the request runs.
      const optionIndex = getState().menuOption.value?.data.findIndex(option => option.id === id) ?? -1;
      dispatch(eventMenuOption.removeMenuOption({optionIndex}));
      return {id};
    },

  /**
   * Marks choices as sold out today, or as available.
   * - `propertyId`: the option of these choices. Without it, only the server is changed, and not the store.
   * - `businessId`: pass it with choices that are sold out. Suspended choices then stay suspended, since "sold out
   *   today" would put them on sale again tomorrow.
   */
  setMenuPropertyValueOutOfStock:
    ({
      propertyId,
      businessId,
      propertyValues,
    }: {
      propertyId?: string;
      businessId?: number;
      propertyValues: SetStockAvailabilitiesInput[];
    }): AppThunk<Promise<ChangedChoices>> =>
    async dispatch => {
      // Asks the server and not the store, whose statuses may be out of date. Without `businessId`
      // nothing is read. If the read brings no result, the default `[]` means that no choice
      // counts as suspended, and the change is sent as given.
      const [options = []] = businessId
        ? await settleOrTimeOut(dispatch(actionsMenuOption.readMenuOptions(businessId)))
        : [];
      const suspended = options.flatMap(({values}) => values).filter(({status}) => status === 'SUSPENDED');
      const suspendedIds = new Set(suspended.map(({id}) => id));
      // The ids are compared as strings, the form in which the set holds them. If choice 1 of
      // three is suspended and all three are to be sold out, just 2 and 3 are sent.
      const changes = propertyValues.filter(({id}) => !suspendedIds.has(String(id)));
      // All choices were suspended, so there is nothing to send. The empty result tells the caller
      // that nothing changed.
      if (changes.length === 0) return {propertyValues: []};
      const response = await getGraphqlSdk().menuPropertyValueSetStockAvailabilities({in: changes});
      const changed = required(response.menuPropertyValueSetStockAvailabilities);
      if (propertyId) dispatch(storeChoices(propertyId, changed));
      return changed;
    },

  setMenuPropertyValueStatus:
    ({
      propertyId,
      propertyValues,
    }: {
      propertyId: string;
      propertyValues: SetMenuPropertyValueStatusInput[];
    }): AppThunk<Promise<ChangedChoices>> =>
    async dispatch => {
      // Sends the status as it is given. The check for suspended choices happens before, in
      // `switchChoice`.
      const {menuPropertyValueSetStatus} = await getGraphqlSdk().menuPropertyValueSetStatus({in: propertyValues});
      const changed = required(menuPropertyValueSetStatus);
      dispatch(storeChoices(propertyId, changed));
      return changed;
    },

  /** Never marks a suspended choice as sold out today, since it would be on sale again tomorrow. */
  switchChoice:
    (
      businessId: number | undefined,
      propertyId: string,
      choice: SetMenuPropertyValueStatusInput,
    ): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      // Other statuses skip the check and its wait, since they are the explicit choice of staff
      // and not something that ends by itself tomorrow.
      if (businessId && choice.status === 'SOLD_OUT_TODAY') {
        const variables = {userId: requireUserId(getState()), businessId, id: propertyId};
        // Loading the option also stores it. If the switch is then given up, the page already
        // shows the choice as suspended instead of its old status.
        const [option] = await settleOrTimeOut(dispatch(actionsMenuOption.getMenuPropertyById(variables)));
        const isSuspended = option?.values.some(({id, status}) => id === choice.id && status === 'SUSPENDED');
        if (isSuspended) return;
      }
      // Also reached if the check failed or took too long: `option` is undefined then, and nothing
      // counts as suspended.
      await dispatch(actionsMenuOption.setMenuPropertyValueStatus({propertyId, propertyValues: [choice]}));
    },

  /** Loads an option, and the items that have this option. */
  getMenuPropertyById:
    (option: {userId: number; businessId: number; id: string}): AppThunk<Promise<LoadedMenuOption>> =>
    async (dispatch, getState) => {
      // Taken before the request, for the same comparison as in `getMenuOption`. An answer that
      // was overtaken by a switch still brings its items, but not its choices.
      const optionsBefore = getState().menuOption.value?.data;
      const {my} = await getGraphqlSdk().getMenuPropertyById({...option, menuBundleVisible: true});
      const received = optionWithoutNulls(required(my.business?.menu?.property));
      const loaded = withNewerChoices(received, optionsBefore, getState().menuOption.value?.data);
      // Replaces the stored option, including its items. An option that isn't in the list is
      // returned to the caller and not added.
      dispatch(updateStoredOption(loaded.id, () => loaded));
      return loaded;
    },

  removeMenuItemsInMenuProperty:
    (input: DeleteMenuItemInPropertyInput): AppThunk<Promise<{id: string}>> =>
    async dispatch => {
      const {menuItemInPropertyDelete} = await getGraphqlSdk().menuItemInPropertyDelete({in: input});
      const changed = required(menuItemInPropertyDelete);
      // The ids of the input are turned into strings, because `includes` compares strictly and the
      // stored ids are strings. If the items of the option were never loaded, the list stays
      // undefined.
      const removed = input.menuItemIds.map(String);
      dispatch(
        updateStoredOption(String(input.id), option => ({
          ...option,
          menuItems: option.menuItems?.filter(({id}) => !removed.includes(id)),
        })),
      );
      return changed;
    },

  /** Sets which items have the option. `menuItemIds`: all of them, and not only the added ones. */
  addMenuItemsToOption:
    (input: UpdateMenuItemInPropertyInput): AppThunk<Promise<{id: string}>> =>
    async (dispatch, getState) => {
      const {menuItemInPropertyUpdate} = await getGraphqlSdk().menuItemInPropertyUpdate({in: input});
      const changed = required(menuItemInPropertyUpdate);
      const {items} = getState().menu.value;
      // The answer isn't used for the items, so they are put together from what the store has.
      // Each id is looked up among the loaded menu items first, which may be more recent, and then
      // in the old list of the option. An id found in neither is left out, since `flatMap` drops
      // the empty array.
      dispatch(
        updateStoredOption(String(input.id), option => ({
          ...option,
          menuItems: input.menuItemIds.flatMap(
            id => findMenuItemById(items, String(id)) ?? findMenuItemById(option.menuItems ?? [], String(id)) ?? [],
          ),
        })),
      );
      return changed;
    },

  /**
   * Adds the option to whole groups and to single items. If the message in the response is "PROCESS_WITH_ASYNC", the
   * server adds the option later.
   */
  updateSelectAllMenuInGroup:
    (
      restaurantId: number,
      {
        menuPropertyId,
        menuGroupWithItemCount: menuGroups,
      }: {menuPropertyId: string; menuGroupWithItemCount: {menuGroupId: string; menuItemCount: number}[]},
      itemIds: string[],
    ): AppThunk<Promise<UpdateSelectAllMenuInGroupMutation>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'user id not found');
      // The reload below uses the shop that is managed now. Both ids are checked before the
      // request, so a missing one stops the change before it is sent.
      const managedShopId = getState().restaurant.value?.businessInformation.id;
      if (!managedShopId) throw new Error('businessId not found');
      try {
        return await getGraphqlSdk().updateSelectAllMenuInGroup({
          in: {restaurantId, menuGroups, menuPropertyId, menuItems: itemIds},
        });
      } finally {
        // Runs after a success and after a failure, so the store shows what the server really has.
        // The reload isn't awaited: the caller gets the answer or the error right away, and the
        // items of the option follow later.
        const option = {userId, businessId: managedShopId, id: menuPropertyId};
        fireAndForget(dispatch(actionsMenuOption.getMenuPropertyById(option)));
      }
    },
};
