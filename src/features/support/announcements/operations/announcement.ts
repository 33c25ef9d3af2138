import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {hasEqualContent} from '@/base/mergeChanges';
import {getCurrentRoute} from '@/base/navigate';
import {getCampaignPenetrationEnabled} from '@/config/flags';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  GetAnnouncementCategoryCountQuery,
  GetAnnouncementQueryVariables,
  MarkAnnouncementAsReadMutation,
} from '@/services/graphql/types.generated';
import {LoanPopupKey} from '@/shared/lending/loanPopupKey';
import {eventCoLendingRepayment, eventCoLendingStopDeduction} from '@/shared/lending/state/coLending';
import {announcementTracker} from '@/shared/support/announcementTracker';
import {failIfShopChanges, isManagedShop} from '@/store/failIfShopChanges';
import {actionsPopup} from '@/store/operations/popup';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {requireUserId} from '@/store/requireUserId';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import {PopupName} from '@/store/state/popup';
import type {AppThunk, RootState} from '@/store/types';
import {eventAnnouncement, type NextAnnouncements} from '../state/announcement';

function requireBusinessId(state: RootState, businessId = state.restaurant.value?.id): number {
  if (!businessId) throw new Error('restaurantId not found');
  return businessId;
}

/** `businessId`: by default the managed shop. */
const requireIds = (state: RootState, businessId?: number) => ({
  userId: requireUserId(state, 'UserId not found'),
  businessId: requireBusinessId(state, businessId),
});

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
/** The filter of the list in the store. */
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

  /** Loads the number of unread announcements. */
  getUnreadAnnouncement:
    (businessId?: number): AppThunk<Promise<{count: number}>> =>
    async (dispatch, getState) => {
      const ids = requireIds(getState(), businessId);
      const {my} = await failIfShopChanges(() => getGraphqlSdk().getUnreadAnnouncement(ids));
      const unread = required(my.business?.getInboxCount);
      dispatch(eventAnnouncement.setUnReadAnnouncement(unread));
      return unread;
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

  /**
   * Loads the announcements that open as popups, and queues the popups if the home screen is in front. Announcements
   * about loans have popups of their own.
   */
  showAnnouncementPopup:
    (businessId?: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      const id = businessId ?? getState().restaurant.value?.id;
      if (!userId || !id) return;
      const {my} = await failIfShopChanges(() => getGraphqlSdk().getPopupAnnouncement({userId, businessId: id}));
      const records = my.business?.getPopup?.data?.filter(Boolean);
      if (!records) return;
      const loanPopups: (string | null | undefined)[] = Object.values(LoanPopupKey);
      const announcements = records.filter(({popupKey}) => !loanPopups.includes(popupKey));
      dispatch(eventAnnouncement.setPopup(announcements));

      const isHomeInFront = ['manageBranch', 'mainMenu'].includes(getCurrentRoute());
      if (!isHomeInFront || !hasPermissionInNamespace(getState(), 'BIZINFO_VIEW_INBOX')) return;
      for (const record of records) {
        if (record.popupKey === LoanPopupKey.repayment) {
          dispatch(eventCoLendingRepayment.setLoanStartRepaymentPopup(record));
          dispatch(actionsPopup.show(PopupName.loanStartRepaymentPopup));
        } else if (record.popupKey === LoanPopupKey.stopDeduction) {
          dispatch(eventCoLendingStopDeduction.setLoanStopDeductionPopup(record));
          dispatch(actionsPopup.show(PopupName.loanStopDeductionPopup));
        }
      }
      if (announcements.length === 0) return;
      dispatch(actionsPopup.show(PopupName.announcement));
      fireAndForget(dispatch(actionsAnnouncement.markAsReadPopupAnnouncement(0)));
    },

  /** Call it when staff have seen the popup's card at this position. */
  markAsReadPopupAnnouncement:
    (position: number): AppThunk<Promise<MarkAnnouncementAsReadMutation | undefined>> =>
    async (dispatch, getState) => {
      const announcement = getState().announcement.value.popup[position];
      if (!announcement?.id) return undefined;
      // Throws if there is no shop, before anything is tracked.
      requireBusinessId(getState());
      const {category, campaignId} = announcement;
      const id = String(announcement.mid);
      if (category && campaignId && getCampaignPenetrationEnabled()) {
        announcementTracker.impressionCampaignAnnouncementPopup({category, id, campaignId});
      } else if (category) announcementTracker.impressionAnnouncementPopup(category, id);
      return dispatch(markAsRead(announcement.id));
    },
};

const markAsRead =
  (inboxMessageId: string): AppThunk<Promise<MarkAnnouncementAsReadMutation>> =>
  async (_, getState) => {
    const restaurantId = requireBusinessId(getState());
    return getGraphqlSdk().markAnnouncementAsRead({in: {inboxMessageId, restaurantId}}, {showDefaultAlert: false});
  };
