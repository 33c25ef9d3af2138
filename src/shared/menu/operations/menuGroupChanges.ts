/*
 * Sends changes to menu groups to the server and then repeats them in the menu state through
 * eventMenu. Each method waits for its request before it changes the stored groups. Creating,
 * updating and the bulk change read the state again after the wait, since the store may hold
 * another shop's menu by then; they return the server's groups in either case.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  CreateMenuGroupInput,
  DeleteMenuGroupInput,
  MenuItemSeqInMenuGroupUpdateMutation,
  SortMenuItemInMenuGroupInput,
  UpdateAllMenuGroupInput,
  UpdateMenuGroupInput,
} from '@/services/graphql/types.generated';
import {deleteRecord} from '@/store/deleteRecord';
import type {ResponsePart} from '@/store/responsePart';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {holdsMenuOf} from '../heldMenu';
import {getGroupById} from '../menuLists';
import {eventMenu, type MenuGroup} from '../state/menu';
import {asUnloadedGroup} from './menuGroupLoading';

const silent = {showDefaultAlert: false};

/** Change the menu's groups on the server, then in the store. */
export const menuGroupChanges = {
  /** The caller shows a failure, such as a name that is taken. */
  createMenuGroup:
    (input: CreateMenuGroupInput): AppThunk<Promise<MenuGroup>> =>
    async (dispatch, getState) => {
      const {menuGroupCreate} = await getGraphqlSdk().menugroupCreate({in: input}, silent);
      const menuGroup = asUnloadedGroup(required(menuGroupCreate?.menuGroup));
      // Checked after the request, not before it: if the shop changed meanwhile, the group is
      // returned but stays out of the other shop's list.
      if (holdsMenuOf(getState(), input.menuGroup.restaurantId)) {
        dispatch(eventMenu.createUpdateMenuGroupById({groupId: menuGroup.id, menuGroup}));
      }
      return menuGroup;
    },

  /** The caller shows a failure, such as a name that is taken. */
  updateMenuGroup:
    (input: UpdateMenuGroupInput): AppThunk<Promise<MenuGroup>> =>
    async (dispatch, getState) => {
      const {menuGroupUpdate} = await getGraphqlSdk().menugroupUpdate({in: input}, silent);
      const changed = required(menuGroupUpdate?.menuGroup);
      // Read after the request, so that item ids which were stored while it ran are kept.
      const stored = getGroupById(getState().menu.value.groups, changed.id);
      // The server's record lacks the list of item ids, so it is carried over: a stored ['7', '9']
      // stays, and a group that the store doesn't have gets []. Without this, a rename would empty
      // the group on screen.
      const menuGroup = {...changed, menuGids: stored?.menuGids ?? []};
      if (holdsMenuOf(getState(), input.menuGroup.restaurantId)) {
        dispatch(eventMenu.createUpdateMenuGroupById({groupId: menuGroup.id, menuGroup}));
      }
      return menuGroup;
    },

  /** Creates, changes, sorts and deletes groups in one request. */
  updateMultipleMenuGroup:
    (input: UpdateAllMenuGroupInput, options?: typeof silent): AppThunk<Promise<MenuGroup[]>> =>
    (dispatch, getState) =>
      whileFetching(dispatch, eventMenu.isFetching, async () => {
        const {menuGroupUpdateAll} = await getGraphqlSdk().menuGroupUpdateAll({in: input}, options);
        const groups = required(menuGroupUpdateAll).menuGroups.map(asUnloadedGroup);
        if (holdsMenuOf(getState(), input.restaurantId)) {
          dispatch(eventMenu.setMenuGroups(groups));
          // The answer replaces the whole list, so no further page follows. With null,
          // loadMoreMenuGroup returns at once, and a page still in flight is dropped because its
          // token no longer matches.
          dispatch(eventMenu.setNextGroup(null));
        }
        return groups;
      }),

  /** The items of the group stay in the menu. */
  deleteMenuGroup:
    (id: string, restaurantId: DeleteMenuGroupInput['restaurantId']): AppThunk<Promise<{id: string}>> =>
    async dispatch => {
      await deleteRecord(async options => {
        required((await getGraphqlSdk().menuGroupDelete({in: {id, restaurantId}}, options)).menuGroupDelete);
      });
      dispatch(eventMenu.removemenuGroupById({id}));
      return {id};
    },

  sortMenuItemsInMenuGroup:
    (
      input: SortMenuItemInMenuGroupInput,
    ): AppThunk<Promise<ResponsePart<MenuItemSeqInMenuGroupUpdateMutation, ['menuItemSeqInMenuGroupUpdate']>>> =>
    async dispatch => {
      const {menuItemSeqInMenuGroupUpdate} = await getGraphqlSdk().menuItemSeqInMenuGroupUpdate({in: input});
      const sorted = required(menuItemSeqInMenuGroupUpdate);
      // The order comes from the input, not from the response. Ids become strings like those in
      // the store: items 12 and 5 give ['12', '5'].
      const menuGids = input.items.map(({id}) => String(id));
      dispatch(eventMenu.sortMenuGids({groupId: String(input.menuGroupId), menuGids}));
      return sorted;
    },
};
