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
import type {AnswerPart} from '@/store/answerPart';
import {deleteRecord} from '@/store/deleteRecord';
import {isManagedShop} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {findMenuItemById, withoutRepeats} from '../menuLists';
import type {MenuOption} from '../menuRecords';
import {eventMenuOption, type LoadedMenuOption} from '../state/menuOption';
import {optionWithoutNulls} from './actionsMenuLoading';

type OptionPage = AnswerPart<GetMenuPropertiesQuery, ['my', 'business', 'menu', 'properties']>;
type ChangedChoices = {propertyValues: MenuPropertyValueDtoFieldsFragment[]};

const PAGE_SIZE = 300;

const readPage =
  (businessId: number, token?: string): AppThunk<Promise<OptionPage>> =>
  async (_dispatch, getState) => {
    const userId = requireUserId(getState());
    const {my} = await getGraphqlSdk().getMenuProperties({userId, businessId, page: {size: PAGE_SIZE, token}});
    const page = required(my.business?.menu?.properties);
    return {...page, data: withoutNulls(page.data).map(optionWithoutNulls)};
  };

const findOption = (options: LoadedMenuOption[] | undefined, id: string) => options?.find(option => option.id === id);

/**
 * An option as the server had it when it was asked. Choices that were switched since stay as they are. `asked`: the list
 * at that time.
 */
function withNewerChoices<Option extends MenuOption>(
  option: Option,
  optionsBefore: LoadedMenuOption[] | undefined,
  optionsNow: LoadedMenuOption[] | undefined,
): Option {
  const {values} = findOption(optionsNow, option.id) ?? option;
  const isUnchanged = values === findOption(optionsBefore, option.id)?.values;
  return isUnchanged ? option : {...option, values};
}

/** Changes an option in the list. One that isn't there is left alone. */
const updateStoredOption =
  (id: string, update: (option: LoadedMenuOption) => LoadedMenuOption): AppThunk =>
  (dispatch, getState) => {
    const options = getState().menuOption.value?.data ?? [];
    const optionIndex = options.findIndex(option => option.id === id);
    const option = options[optionIndex];
    if (option) dispatch(eventMenuOption.editMenuOption({optionIndex, data: update(option)}));
  };

const storeChoices = (optionId: string, {propertyValues}: ChangedChoices): AppThunk =>
  updateStoredOption(optionId, option => ({
    ...option,
    values: option.values.map(value => ({...value, ...propertyValues.find(({id}) => id === value.id)})),
  }));

/** The options of the business being managed. The server calls an option a property, and its choices values. */
export const actionsMenuOption = {
  /** Loads the first options, or all that were there anew. The items that are known of an option stay known. */
  getMenuOption:
    (businessId: number): AppThunk<Promise<void>> =>
    (dispatch, getState) =>
      whileFetching(dispatch, eventMenuOption.isFetching, async () => {
        const getOptions = () => getState().menuOption.value?.data;
        const optionsBefore = getOptions();
        const loadPage = (token?: string) => dispatch(readPage(businessId, token));
        const [page, failure] = await execPromise(loadFirstPages(loadPage, () => getOptions()?.length ?? 0));
        if (isManagedShop(businessId)) dispatch(eventMenuOption.setHasFailed(!page));
        if (!page) throw failure;
        if (!isManagedShop(businessId)) return;
        const optionsNow = getOptions();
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
      if (!token) return;
      await whileFetching(dispatch, eventMenuOption.isFetching, async () => {
        const page = await dispatch(readPage(businessId, token));
        const current = getState().menuOption.value;
        if (!isManagedShop(businessId) || current?.nextPage !== token) return;
        const data = withoutRepeats([...current.data, ...page.data]);
        dispatch(eventMenuOption.setMenuOption({data, nextPage: page.nextPage}));
      });
    },

  /** All options as the server has them now. The store keeps its own. */
  readMenuOptions:
    (businessId: number): AppThunk<Promise<MenuOption[]>> =>
    dispatch =>
      loadAllPages(token => dispatch(readPage(businessId, token))),

  /** The caller tells a failure, as does that of `updateMenuProperty`. */
  createMenuProperty:
    (input: CreateMenuPropertyInput): AppThunk<Promise<LoadedMenuOption>> =>
    async dispatch => {
      const {menuPropertyCreate} = await getGraphqlSdk().menuPropertyCreate({in: input}, {showDefaultAlert: false});
      const option = {...required(menuPropertyCreate?.property), menuItems: []};
      if (isManagedShop(input.restaurantId)) dispatch(eventMenuOption.addMenuOption(option));
      return option;
    },

  updateMenuProperty:
    (input: UpdateMenuPropertyInput): AppThunk<Promise<LoadedMenuOption>> =>
    async (dispatch, getState) => {
      const {menuPropertyUpdate} = await getGraphqlSdk().menuPropertyUpdate({in: input}, {showDefaultAlert: false});
      const changed = required(menuPropertyUpdate?.property);
      const {menuItems} = findOption(getState().menuOption.value?.data, changed.id) ?? {};
      const option = {...changed, menuItems};
      dispatch(updateStoredOption(changed.id, () => option));
      return option;
    },

  deleteMenuProperty:
    ({id}: {id: string}): AppThunk<Promise<{id: string}>> =>
    async (dispatch, getState) => {
      await deleteRecord(async options => {
        required((await getGraphqlSdk().menuPropertyDelete({in: {id}}, options)).menuPropertyDelete);
      });
      const optionIndex = getState().menuOption.value?.data.findIndex(option => option.id === id) ?? -1;
      dispatch(eventMenuOption.removeMenuOption({optionIndex}));
      return {id};
    },

  /**
   * Without the option's id only the server learns of it. `businessId`: for choices that somebody may have switched off
   * until further notice. Those stay so: sold out today, they would be on sale again tomorrow.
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
      const [options = []] = businessId
        ? await settleOrTimeOut(dispatch(actionsMenuOption.readMenuOptions(businessId)))
        : [];
      const suspended = options.flatMap(({values}) => values).filter(({status}) => status === 'SUSPENDED');
      const suspendedIds = new Set(suspended.map(({id}) => id));
      const changes = propertyValues.filter(({id}) => !suspendedIds.has(String(id)));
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
      const {menuPropertyValueSetStatus} = await getGraphqlSdk().menuPropertyValueSetStatus({in: propertyValues});
      const changed = required(menuPropertyValueSetStatus);
      dispatch(storeChoices(propertyId, changed));
      return changed;
    },

  /** Switches a choice. Off until further notice it stays so: sold out today, it would be on sale again tomorrow. */
  switchChoice:
    (
      businessId: number | undefined,
      propertyId: string,
      choice: SetMenuPropertyValueStatusInput,
    ): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      if (businessId && choice.status === 'SOLD_OUT_TODAY') {
        const variables = {userId: requireUserId(getState()), businessId, id: propertyId};
        const [option] = await settleOrTimeOut(dispatch(actionsMenuOption.getMenuPropertyById(variables)));
        if (option?.values.some(({id, status}) => id === choice.id && status === 'SUSPENDED')) return;
      }
      await dispatch(actionsMenuOption.setMenuPropertyValueStatus({propertyId, propertyValues: [choice]}));
    },

  /** Loads an option with the items that have it. */
  getMenuPropertyById:
    (option: {userId: number; businessId: number; id: string}): AppThunk<Promise<LoadedMenuOption>> =>
    async (dispatch, getState) => {
      const optionsBefore = getState().menuOption.value?.data;
      const {my} = await getGraphqlSdk().getMenuPropertyById({...option, menuBundleVisible: true});
      const received = optionWithoutNulls(required(my.business?.menu?.property));
      const loaded = withNewerChoices(received, optionsBefore, getState().menuOption.value?.data);
      dispatch(updateStoredOption(loaded.id, () => loaded));
      return loaded;
    },

  removeMenuItemsInMenuProperty:
    (input: DeleteMenuItemInPropertyInput): AppThunk<Promise<{id: string}>> =>
    async dispatch => {
      const {menuItemInPropertyDelete} = await getGraphqlSdk().menuItemInPropertyDelete({in: input});
      const changed = required(menuItemInPropertyDelete);
      const removed = input.menuItemIds.map(String);
      dispatch(
        updateStoredOption(String(input.id), option => ({
          ...option,
          menuItems: option.menuItems?.filter(({id}) => !removed.includes(id)),
        })),
      );
      return changed;
    },

  /** `menuItemIds` are all the items that have the option from now on. */
  addMenuItemsToOption:
    (input: UpdateMenuItemInPropertyInput): AppThunk<Promise<{id: string}>> =>
    async (dispatch, getState) => {
      const {menuItemInPropertyUpdate} = await getGraphqlSdk().menuItemInPropertyUpdate({in: input});
      const changed = required(menuItemInPropertyUpdate);
      const {items} = getState().menu.value;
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
   * Gives the option to whole groups and to single items. The server may answer first and do it afterwards: then its
   * message is "PROCESS_WITH_ASYNC".
   */
  updateSelectAllMenuInGroup:
    (
      restaurantId: number,
      {
        menuPropertyId,
        menuGroupWithItemCount: menuGroups,
      }: {menuPropertyId: string; menuGroupWithItemCount: {menuGroupId: string; menuItemCount: number}[]},
      menuItems: string[],
    ): AppThunk<Promise<UpdateSelectAllMenuInGroupMutation>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'user id not found');
      const businessId = getState().restaurant.value?.businessInformation.id;
      if (!businessId) throw new Error('businessId not found');
      try {
        return await getGraphqlSdk().updateSelectAllMenuInGroup({
          in: {restaurantId, menuGroups, menuPropertyId, menuItems},
        });
      } finally {
        fireAndForget(dispatch(actionsMenuOption.getMenuPropertyById({userId, businessId, id: menuPropertyId})));
      }
    },
};
