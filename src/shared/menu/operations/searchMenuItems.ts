import {execPromise} from '@/base/execPromise';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventSearchMenuItems, type FoundMenuItem} from '../state/searchMenuItems';

type Found = {data: FoundMenuItem[]; nextPage?: string | null};

const size = 20;

let searches = 0;

const search =
  (businessId: number, q: string, token?: string): AppThunk<Promise<Found | null | undefined>> =>
  async (_dispatch, getState) => {
    const userId = selectUserId(getState());
    if (!userId) return;
    // Keyboards put a blank behind a word that they have suggested.
    const menuItemsQuery = {q: q.trim(), excludeTerminated: true};
    const itemsPage = {size, token};
    const {my} = await getGraphqlSdk().getSearchMenuItems({userId, businessId, menuItemsQuery, itemsPage});
    return my.menu?.itemsSearch;
  };

/** The search on the server. One that fails leaves the list as it was. */
export const actionsSearchMenuItems = {
  getSearchMenu:
    (businessId: number, text: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const asked = ++searches;
      dispatch(eventSearchMenuItems.setAsked(asked));
      const [found] = await execPromise(dispatch(search(businessId, text)));
      if (getState().searchMenuItems.asked !== asked) return;
      dispatch(eventSearchMenuItems.setAsked(undefined));
      if (!found) {
        dispatch(eventSearchMenuItems.setHasFailed(true));
        return;
      }
      dispatch(eventSearchMenuItems.setSearchMenuItemsResults({data: found.data}));
      dispatch(eventSearchMenuItems.setNextGroup(found.nextPage ?? undefined));
      dispatch(eventSearchMenuItems.setFoundText(text));
    },

  loadMoreSearchMenu:
    (businessId: number, text: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const {nextGroup: token, foundText, results} = getState().searchMenuItems;
      // What was found for another text gives way to what is found for this one.
      if (!token || text !== foundText) return;
      await whileFetching(dispatch, eventSearchMenuItems.searchMenuFetching, async () => {
        const found = required(await dispatch(search(businessId, text, token)));
        // The page belongs to the list that asked for it.
        if (getState().searchMenuItems.results !== results) return;
        dispatch(eventSearchMenuItems.appendSearchMenuItemsResults(found.data));
        dispatch(eventSearchMenuItems.setNextGroup(found.nextPage ?? undefined));
      });
    },

  /** Unused. Searches again for what the list shows, and leaves its first page alone. */
  updateSearchMenuItems: (): AppThunk => (dispatch, getState) => {
    const {restaurant, searchMenuItems} = getState();
    const businessId = restaurant.value?.id;
    if (!businessId || !searchMenuItems.search || searchMenuItems.results.length === 0) return;
    void dispatch(actionsSearchMenuItems.getSearchMenu(businessId, searchMenuItems.search));
  },
};
