import {execPromise} from '@/base/execPromise';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventSearchMenuItems, type FoundMenuItem} from '../state/searchMenuItems';

type ResultPage = {data: FoundMenuItem[]; nextPage?: string | null};

const PAGE_SIZE = 20;

let lastRequestId = 0;

const loadPage =
  (businessId: number, text: string, token?: string): AppThunk<Promise<ResultPage | null | undefined>> =>
  async (_dispatch, getState) => {
    const userId = selectUserId(getState());
    if (!userId) return;
    // Keyboards put a blank behind a word that they have suggested.
    const menuItemsQuery = {q: text.trim(), excludeTerminated: true};
    const itemsPage = {size: PAGE_SIZE, token};
    const {my} = await getGraphqlSdk().getSearchMenuItems({userId, businessId, menuItemsQuery, itemsPage});
    return my.menu?.itemsSearch;
  };

/** The search on the server. One that fails leaves the list as it was. */
export const actionsSearchMenuItems = {
  getSearchMenu:
    (businessId: number, text: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const requestId = ++lastRequestId;
      dispatch(eventSearchMenuItems.setAsked(requestId));
      const [page] = await execPromise(dispatch(loadPage(businessId, text)));
      if (getState().searchMenuItems.asked !== requestId) return;
      dispatch(eventSearchMenuItems.setAsked(undefined));
      if (!page) {
        dispatch(eventSearchMenuItems.setHasFailed(true));
        return;
      }
      dispatch(eventSearchMenuItems.setSearchMenuItemsResults({data: page.data}));
      dispatch(eventSearchMenuItems.setNextGroup(page.nextPage ?? undefined));
      dispatch(eventSearchMenuItems.setResultsText(text));
    },

  loadMoreSearchMenu:
    (businessId: number, text: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const {nextGroup: token, resultsText, results} = getState().searchMenuItems;
      // What was found for another text gives way to what is found for this one.
      if (!token || text !== resultsText) return;
      await whileFetching(dispatch, eventSearchMenuItems.searchMenuFetching, async () => {
        const page = required(await dispatch(loadPage(businessId, text, token)));
        // The page belongs to the list that asked for it.
        if (getState().searchMenuItems.results !== results) return;
        dispatch(eventSearchMenuItems.appendSearchMenuItemsResults(page.data));
        dispatch(eventSearchMenuItems.setNextGroup(page.nextPage ?? undefined));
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
