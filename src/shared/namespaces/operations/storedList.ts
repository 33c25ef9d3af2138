import type {UnknownAction} from '@reduxjs/toolkit';

import {loadFirstPages} from '@/base/pagedLists';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {Page} from '@/store/state/namespace';
import type {AppDispatch, AppThunk, RootState} from '@/store/types';

/** Query variables. `id`: the namespace's. `token`: the page's, undefined for the first. */
export type PageRequest = {userId: number; id: string; token?: string};

type PageResponse<Item> = Page<Item> | null | undefined;

export type FetchPage<Item> = (request: PageRequest) => Promise<PageResponse<Item>>;

type List<Item> = {
  fetchPage: FetchPage<Item>;
  select: (state: RootState) => {value?: Page<Item>};
  setFetching: (isFetching: boolean) => UnknownAction;
  clear: () => UnknownAction;
  set: (page: PageResponse<Item>) => UnknownAction;
  add: (page: PageResponse<Item>) => UnknownAction;
};

type Load<Item> = AppThunk<Promise<Page<Item> | undefined>>;

/** A request for rows, and what to do with the response. */
type RowsRequest<Item> = {
  request: PageRequest;
  /** Further pages are requested until there are so many rows. */
  minRowCount: number;
  /** The number of the newest `loadFirst` when this request began. */
  loadNumber: number;
  /** Puts the rows into the store. Returns undefined if the store has them already. */
  store: (page: Page<Item>) => Page<Item> | undefined;
};

/**
 * Returns the operations of a namespace's list in the store. `loadFirst` loads the list from its start, and replaces
 * the stored one. `loadMore` adds the next page. A new `loadFirst` makes all requests in flight stale: their responses
 * are dropped, and their callers get the result of the new one.
 */
export function createStoredList<Item>({fetchPage, select, setFetching, clear, set, add}: List<Item>) {
  /** Number of the newest `loadFirst`. */
  let newestLoad = 0;
  let newestResult: Promise<Page<Item> | undefined>;
  let listedNamespaceId: string | undefined;

  /** Returns undefined if the server sends no list. */
  async function fetchRows(request: PageRequest, minRowCount: number): Promise<Page<Item> | undefined> {
    const firstPage = await fetchPage(request);
    if (!firstPage) return undefined;
    const fetchNext = async (token: string) => required(await fetchPage({...request, token}));
    return loadFirstPages(
      async token => (token ? fetchNext(token) : firstPage),
      () => minRowCount,
    );
  }

  async function load(dispatch: AppDispatch, {request, minRowCount, loadNumber, store}: RowsRequest<Item>) {
    try {
      const page = await fetchRows(request, minRowCount);
      const isStale = loadNumber !== newestLoad;
      if (isStale) return await newestResult;
      return page && store(page);
    } finally {
      if (loadNumber === newestLoad) dispatch(setFetching(false));
    }
  }

  const loadFirst =
    (id: string): Load<Item> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      dispatch(setFetching(true));
      if (id !== listedNamespaceId) dispatch(clear());
      listedNamespaceId = id;
      newestLoad++;
      newestResult = load(dispatch, {
        request: {userId, id},
        // A reload loads as many rows as the list has now, since staff may have scrolled down.
        minRowCount: select(getState()).value?.data.length ?? 0,
        loadNumber: newestLoad,
        store: page => {
          dispatch(set(page));
          return page;
        },
      });
      return newestResult;
    };

  const loadMore =
    (id: string): Load<Item> =>
    async (dispatch, getState) => {
      const selectToken = () => select(getState()).value?.nextPage;
      const token = selectToken();
      if (!token) return undefined;
      const userId = requireUserId(getState(), 'User id not found');
      dispatch(setFetching(true));
      return load(dispatch, {
        request: {userId, id, token},
        minRowCount: 0,
        loadNumber: newestLoad,
        store: page => {
          // Another press may have added this page.
          if (selectToken() !== token) return undefined;
          dispatch(add(page));
          return page;
        },
      });
    };

  return {loadFirst, loadMore};
}
