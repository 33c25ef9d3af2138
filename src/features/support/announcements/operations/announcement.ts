import {execPromise} from '@/base/execPromise';
import {hasEqualContent} from '@/base/mergeChanges';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  GetAnnouncementCategoryCountQuery,
  GetAnnouncementQueryVariables,
  MarkAnnouncementAsReadMutation,
} from '@/services/graphql/types.generated';
import {failIfShopChanges, isManagedShop} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {eventAnnouncement, type NextAnnouncements} from '../state/announcement';
import {markAsReadPopupAnnouncement, showAnnouncementPopup} from './announcementPopup';
import {markAsRead} from './markAsRead';
import {getUnreadAnnouncement, requireIds} from './unreadAnnouncement';

let runningLoads = 0;

/** Keeps `isFetching` set until the last load ends, since the list and the categories load at the same time. */
const whileLoading =
  <Result>(load: () => Promise<Result>): AppThunk<Promise<Result>> =>
  async dispatch => {
    runningLoads++;
    dispatch(eventAnnouncement.setAnnouncementFetching(true));
    try {
      return await load();
    } finally {
      runningLoads--;
      dispatch(eventAnnouncement.setAnnouncementFetching(runningLoads > 0));
    }
  };

/** Number of the newest request for a list. Responses to earlier requests are stale, and are dropped. */
let newestRequest = 0;
/** The shop and the category of the list in the store. */
let shownFilter: object | undefined;

async function loadPage(variables: GetAnnouncementQueryVariables) {
  const {data, next} = (await getGraphqlSdk().getAnnouncement(variables)).my.business?.getInboxMessage ?? {};
  return {items: (data ?? []).filter(Boolean), nextToken: next};
}

const setNextPage = (filter: Omit<NextAnnouncements, 'next'>, token?: string | null) =>
  token
    ? eventAnnouncement.setAnnouncementPagination({...filter, next: token})
    : eventAnnouncement.resetAnnouncementPagination();

/** The platform's announcements for the managed shop. */
export const actionsAnnouncement = {
  /** Loads the first page of a category, by default of all announcements. If a reload fails, the list stays. */
  getAnnouncements:
    (category?: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const {userId, businessId} = requireIds(getState());
      const filter = {businessId, category: category || undefined};
      newestRequest++;
      const request = newestRequest;
      // Until the response comes, the old rows would look like announcements of this category.
      if (!hasEqualContent(filter, shownFilter)) {
        dispatch(eventAnnouncement.setAnnouncement([]));
        dispatch(eventAnnouncement.resetAnnouncementPagination());
        shownFilter = filter;
      }
      const [page, failure] = await dispatch(whileLoading(() => execPromise(loadPage({userId, ...filter}))));
      if (request !== newestRequest || !isManagedShop(businessId)) return;
      dispatch(eventAnnouncement.setAnnouncementFailed(!page));
      if (!page) throw failure;
      dispatch(eventAnnouncement.setAnnouncement(page.items));
      dispatch(setNextPage(filter, page.nextToken));
    },

  loadMoreAnnouncements: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'UserId not found');
    const nextPage = getState().announcement.value.next;
    if (!nextPage) return;
    const {next: token, ...filter} = nextPage;
    const {items, nextToken} = await loadPage({userId, ...filter, page: {token}});
    // The list has been replaced meanwhile, or another call has added this page.
    if (getState().announcement.value.next !== nextPage) return;
    dispatch(eventAnnouncement.appendAnnouncement(items));
    dispatch(setNextPage(filter, nextToken));
  },

  /** The list shows the announcement as read at once. `position`: index in the list. */
  markAsReadAnnouncement:
    (position: number, inboxMessageId: string): AppThunk<Promise<MarkAnnouncementAsReadMutation>> =>
    (dispatch, getState) => {
      const {items} = getState().announcement.value;
      // The list may have changed since the announcement was opened.
      if (items[position]?.id === inboxMessageId) dispatch(eventAnnouncement.setMarkAsReadAnnouncement(position));
      return dispatch(markAsRead(inboxMessageId));
    },

  /** Loads the categories, with their numbers of unread announcements. */
  getAnnouncementCategory: (): AppThunk<Promise<GetAnnouncementCategoryCountQuery>> => async (dispatch, getState) => {
    const ids = requireIds(getState());
    const response = await dispatch(
      whileLoading(() => failIfShopChanges(() => getGraphqlSdk().getAnnouncementCategoryCount(ids))),
    );
    const {data} = required(response.my.business?.getInboxCategory);
    dispatch(eventAnnouncement.setAnnouncementCategory(data));
    return response;
  },

  getUnreadAnnouncement,
  showAnnouncementPopup,
  markAsReadPopupAnnouncement,
};
