/*
 * Searches the menu page by page and keeps outdated answers out of the store. A new search stores
 * a number of its own, and its answer counts only while that number is still there. A further page
 * instead remembers the array of results it started from, and is appended only if that array is
 * still in place.
 */
import {execPromise} from '@/base/execPromise';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventSearchMenuItems, type FoundMenuItem} from '../state/searchMenuItems';

type ResultPage = {data: FoundMenuItem[]; nextPage?: string | null};

const PAGE_SIZE = 20;

/**
 * Only counts up, so a late answer can't match the number of a newer search.
 */
let lastRequestId = 0;

const loadPage =
  (businessId: number, text: string, token?: string): AppThunk<Promise<ResultPage | null | undefined>> =>
  async (_dispatch, getState) => {
    const userId = selectUserId(getState());
    // A new search treats this undefined like a failed request.
    if (!userId) return;
    // Keyboards add a blank after a suggested word.
    const menuItemsQuery = {q: text.trim(), excludeTerminated: true};
    const itemsPage = {size: PAGE_SIZE, token};
    const {my} = await getGraphqlSdk().getSearchMenuItems({userId, businessId, menuItemsQuery, itemsPage});
    return my.menu?.itemsSearch;
  };

/** Search the menu on the server. After a failure, the previous results stay. `nextGroup`: token of the next page. */
export const actionsSearchMenuItems = {
  getSearchMenu:
    (businessId: number, text: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const requestId = ++lastRequestId;
      dispatch(eventSearchMenuItems.setRequestId(requestId));
      const [page] = await execPromise(dispatch(loadPage(businessId, text)));
      // If search 1 is answered after search 2 has started, the state holds 2, or undefined once
      // that is done, so answer 1 is dropped. It must not clear the number either, or answer 2
      // would be lost.
      if (getState().searchMenuItems.requestId !== requestId) return;
      dispatch(eventSearchMenuItems.setRequestId(undefined));
      if (!page) {
        dispatch(eventSearchMenuItems.setHasFailed(true));
        return;
      }
      dispatch(eventSearchMenuItems.setSearchMenuItemsResults({data: page.data}));
      dispatch(eventSearchMenuItems.setNextGroup(page.nextPage ?? undefined));
      // Kept as typed, with blanks, because `loadMoreSearchMenu` compares it with its own
      // argument.
      dispatch(eventSearchMenuItems.setResultsText(text));
    },

  loadMoreSearchMenu:
    (businessId: number, text: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const {nextGroup: token, resultsText, results} = getState().searchMenuItems;
      // The results for another text will be replaced soon: they need no next page.
      if (!token || text !== resultsText) return;
      await whileFetching(dispatch, eventSearchMenuItems.searchMenuFetching, async () => {
        // A failure rejects here, before anything is stored: the token stays, and the same page
        // can be requested again.
        const page = required(await dispatch(loadPage(businessId, text, token)));
        // The results were replaced since the request: the page doesn't follow them.
        if (getState().searchMenuItems.results !== results) return;
        dispatch(eventSearchMenuItems.appendSearchMenuItemsResults(page.data));
        // The last page has no token, which makes further calls return early.
        dispatch(eventSearchMenuItems.setNextGroup(page.nextPage ?? undefined));
      });
    },

  /** Unused. Repeats the search. */
  updateSearchMenuItems: (): AppThunk => (dispatch, getState) => {
    const {restaurant, searchMenuItems} = getState();
    const businessId = restaurant.value?.id;
    if (!businessId || !searchMenuItems.search || searchMenuItems.results.length === 0) return;
    // Needs no await or catch for the request, since `getSearchMenu` records its failure in the
    // state.
    void dispatch(actionsSearchMenuItems.getSearchMenu(businessId, searchMenuItems.search));
  },
};
