/*
 * Loads and changes sales channels through GraphQL and mirrors the results in the `multiChannel`
 * slice of the store. Lists go through `loadPage`, which gives every channel empty `menus`; real
 * items come with `getMultiChannelById` or with a save in `menuOfMultiChannelUpdate`. The list in
 * the store is paged: `getMultiChannel` sets its first page, and `loadMoreMultiChannel` appends to
 * it with the `nextPage` token found there. Changes reach the store only after the server has
 * answered, so a failed request leaves the list as it was, and the failure goes on to the caller.
 */
import {execPromise} from '@/base/execPromise';
import {loadAllPages} from '@/base/pagedLists';
import {isServerUnavailable} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  CoreMultiChannelFieldsFragment,
  MultiChannelInput,
  UpdateMenusOfMultiChannelInput,
} from '@/services/graphql/types.generated';
import {findMenuItemById, withoutRepeats} from '@/shared/menu/menuLists';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {missingUserMessage} from '@/shared/menu/operations/missingUserMessage';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {deleteRecord} from '@/store/deleteRecord';
import {isManagedShop} from '@/store/failIfShopChanges';
import type {SentPhoto} from '@/store/operations/image';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {type ChannelItem, mapMenuOfMultiChannel} from '../channelItem';
import {eventMultiChannel, type MultiChannel} from '../state/multiChannel';

/**
 * `nextPage` is the token that asks for the following page. `loadMoreMultiChannel` treats a
 * missing, null or empty token as the end of the list.
 */
type ChannelPage = {items: MultiChannel[]; nextPage?: string | null};

const PAGE_SIZE = 20;

/**
 * Empty `menus` in a listed channel don't mean that the channel has no items, just that they
 * aren't loaded here.
 */
const toMultiChannel = (channel: CoreMultiChannelFieldsFragment): MultiChannel => ({...channel, menus: []});

async function loadPage(userId: number, restaurantId: number, token?: string) {
  const {my} = await getGraphqlSdk().getMultiChannel({
    userId,
    restaurantId,
    multiChannelPage: {size: PAGE_SIZE, token},
  });
  const {items, nextPage} = required(my.business?.multiChannels);
  return {items: items.map(toMultiChannel), nextPage};
}

/**
 * Returns the items of a channel after `sentItems` were saved. Their names and photos come from the channel's previous
 * items, or else from the menu.
 */
function toSavedItems(
  sentItems: UpdateMenusOfMultiChannelInput['menus'],
  previousItems: ChannelItem[],
  loadedMenuItems: LoadedMenuItem[],
): ChannelItem[] {
  // `stored` is undefined for an item that was just added to the channel; its name and photo can
  // then come only from the menu.
  const findMenu = (menuId: string) => {
    const stored = previousItems.find(({channel}) => channel.menuId === menuId);
    // Stands in for an item that isn't among the loaded menu items, so that a save the server has
    // accepted doesn't fail here. Its name is empty.
    const unknownItem = {id: menuId, name: {primary: ''}};
    const menuItem = findMenuItemById(loadedMenuItems, menuId) ?? unknownItem;
    return mapMenuOfMultiChannel({stored, menuItem}).menu;
  };
  return sentItems.map(({id, price, active}) => {
    // Ids are compared with `===` in `findMenu`, and `menuId` is a string, so a numeric id would
    // match nothing without this.
    const menuId = String(id);
    // An item sent without `active` counts as switched off: `{id: '7', price: 50}` becomes
    // `{menuId: '7', channelPrice: 50, active: false}`.
    return {channel: {menuId, channelPrice: price, active: active ?? false}, menu: findMenu(menuId)};
  });
}

/** Load and change the sales channels of a shop. Each channel has its own items and prices. */
export const actionsMultiChannel = {
  /** Loads the first page of channels, without their items. */
  getMultiChannel:
    (restaurantId: number): AppThunk<Promise<ChannelPage>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), missingUserMessage);
      return whileFetching(dispatch, eventMultiChannel.isFetching, async () => {
        // `execPromise` hands back the failure instead of throwing it, so the store can still be
        // updated before the failure is thrown below.
        const [page, failure] = await execPromise(loadPage(userId, restaurantId));
        // Asked after the response, because staff may have switched shops while the request ran.
        // The page is still returned to the caller then, but it mustn't replace the channels of
        // the other shop.
        const isManaged = isManagedShop(restaurantId);
        if (page) {
          if (isManaged) dispatch(eventMultiChannel.setMultiChannel(page));
          return page;
        }
        // If the server refuses the request, the channels count as loaded. Otherwise forms would wait for them forever.
        if (isManaged && !isServerUnavailable(failure)) {
          // Channels that are already in the store stay. The empty list is used only if nothing
          // was loaded before.
          dispatch(eventMultiChannel.setMultiChannel(getState().multiChannel.value ?? {items: []}));
        }
        throw failure;
      });
    },

  /** Returns all channels from the server, without their items. The store doesn't change. */
  readMultiChannels:
    (restaurantId: number): AppThunk<Promise<MultiChannel[]>> =>
    async (_dispatch, getState) => {
      const userId = requireUserId(getState(), missingUserMessage);
      // `loadAllPages` passes in the token of the page to load and expects the records under
      // `data`, hence the renaming.
      return loadAllPages(async token => {
        const {items, nextPage} = await loadPage(userId, restaurantId, token);
        return {data: items, nextPage};
      });
    },

  // Appends the next page to the channels in the store. Does nothing if no page is loaded yet or
  // the last one has been reached.
  loadMoreMultiChannel:
    (restaurantId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), missingUserMessage);
      const token = getState().multiChannel.value?.nextPage;
      if (!token) return;
      await whileFetching(dispatch, eventMultiChannel.isFetching, async () => {
        const page = await loadPage(userId, restaurantId, token);
        const current = getState().multiChannel.value;
        // The list may have changed during the request. If two calls both start with token "b",
        // the first one sets `nextPage` to "c"; the second then finds "c" instead of "b" and drops
        // its page, which is already in the list.
        if (current?.nextPage !== token) return;
        // Pages can shift on the server between two requests, for example when a channel is
        // created, so a channel may arrive a second time.
        const items = withoutRepeats([...(current.items ?? []), ...page.items]);
        dispatch(eventMultiChannel.setMultiChannel({items, nextPage: page.nextPage}));
      });
    },

  /** Loads a channel with its items. */
  getMultiChannelById:
    (restaurantId: number, id: string): AppThunk<Promise<MultiChannel>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), missingUserMessage);
      return whileFetching(dispatch, eventMultiChannel.isFetching, async () => {
        const {my} = await getGraphqlSdk().getMultiChannelById({userId, restaurantId, multiChannelId: id});
        const channel = required(my.business?.multiChannel);
        // Unlike the pages of the list, this answer includes `menus`. `saveChannelItems` relies on
        // that when it reads the newest items through this method.
        dispatch(eventMultiChannel.updateMultiChannelById({id, channel}));
        return channel;
      });
    },

  // Sends a create request on each call. The protection against creating a channel twice is in
  // `createChannelOnce`, so forms should save through that.
  multiChannelCreate:
    (input: MultiChannelInput): AppThunk<Promise<{multiChannel?: MultiChannel | null}>> =>
    async dispatch => {
      const {multiChannelCreate} = await getGraphqlSdk().multiChannelCreate({in: {multiChannel: input}});
      const channel = required(multiChannelCreate?.multiChannel);
      if (isManagedShop(input.restaurantId)) dispatch(eventMultiChannel.addMultiChannel(channel));
      return {multiChannel: channel};
    },

  multiChannelUpdate:
    (id: string, input: MultiChannelInput): AppThunk<Promise<{multiChannel?: MultiChannel | null}>> =>
    async dispatch => {
      const {multiChannelUpdate} = await getGraphqlSdk().multiChannelUpdate({in: {id, multiChannel: input}});
      const channel = required(multiChannelUpdate?.multiChannel);
      // The store gets the channel as the server returned it, not the input.
      dispatch(eventMultiChannel.updateMultiChannelById({id, channel}));
      return {multiChannel: channel};
    },

  /** `type`: a value of `PHOTO_UPLOAD_TYPE`. */
  uploadImage: (uri: string, type: string, businessId?: number): AppThunk<Promise<SentPhoto>> =>
    actionsMenu.uploadImage(uri, type, undefined, businessId),

  deleteMultiChannel:
    (id: string): AppThunk<Promise<{id: string}>> =>
    async dispatch => {
      await deleteRecord(async options => {
        required((await getGraphqlSdk().deleteMultiChannel({in: {id}}, options)).multiChannelDelete);
      });
      // Runs only once `deleteRecord` has finished. If that throws, the channel stays in the list.
      dispatch(eventMultiChannel.deleteMulitChannelById({id}));
      return {id};
    },

  /** Sets the items of a channel, with their prices. Items that aren't in `menus` are removed. */
  menuOfMultiChannelUpdate:
    (input: UpdateMenusOfMultiChannelInput): AppThunk<Promise<{channelId: string}>> =>
    async (dispatch, getState) => {
      const {menuOfMultiChannelUpdate} = await getGraphqlSdk().menuOfMultiChannelUpdate({in: input});
      const response = required(menuOfMultiChannelUpdate);
      // Read after the response, so that changes made to the store during the request aren't
      // overwritten with older values.
      const {menu, multiChannel} = getState();
      const id = String(input.channelId);
      const channel = multiChannel.value?.items?.find(candidate => candidate.id === id);
      // A channel that isn't among the loaded pages has nothing to update in the store. The save
      // has still succeeded, so the response is returned either way.
      if (channel) {
        const menus = toSavedItems(input.menus, channel.menus, menu.value.items);
        // The response holds no items, so they are rebuilt from the input. The input is the
        // complete list, so its length is the new count: 3 items sent give `numberOfItems` 3.
        const changed = {...channel, numberOfItems: menus.length, menus};
        dispatch(eventMultiChannel.updateMultiChannelById({id, channel: changed}));
      }
      return response;
    },
};
