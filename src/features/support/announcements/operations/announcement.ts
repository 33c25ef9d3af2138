import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {isSame} from '@/base/mergeChanges';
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

/** The user and the business that a question is about. */
const whose = (state: RootState, businessId?: number) => ({
  userId: requireUserId(state, 'UserId not found'),
  businessId: requireBusinessId(state, businessId),
});

let loads = 0;

/** The list and the counts load side by side under one busy flag: the last one to end takes it down. */
const whileLoading =
  <Answer>(load: () => Promise<Answer>): AppThunk<Promise<Answer>> =>
  async dispatch => {
    loads++;
    dispatch(eventAnnouncement.setAnnouncementFetching(true));
    try {
      return await load();
    } finally {
      loads--;
      dispatch(eventAnnouncement.setAnnouncementFetching(loads > 0));
    }
  };

/** Only the list that was asked for last may show: an earlier one is of another category. */
let newestList = 0;
/** The question to which the store's list belongs. */
let shown: object | undefined;

async function askPage(question: GetAnnouncementQueryVariables) {
  const {data, next} = (await getGraphqlSdk().getAnnouncement(question)).my.business?.getInboxMessage ?? {};
  return {items: (data ?? []).filter(Boolean), next};
}

const keepToken = (asked: Omit<NextAnnouncements, 'next'>, next?: string | null) =>
  next
    ? eventAnnouncement.setAnnouncementPagination({...asked, next})
    : eventAnnouncement.resetAnnouncementPagination();

/** What the platform tells the shop being managed. */
export const actionsAnnouncement = {
  /** Loads the first page of the inbox, or of one category. A failure leaves the list in place. */
  getAnnouncements:
    (category?: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const {userId, businessId} = whose(getState());
      const asked = {businessId, category: category || undefined};
      const list = ++newestList;
      // Nobody may take another list's rows for these.
      if (!isSame(asked, shown)) {
        dispatch(eventAnnouncement.setAnnouncement([]));
        dispatch(eventAnnouncement.resetAnnouncementPagination());
        shown = asked;
      }
      const [page, failure] = await dispatch(whileLoading(() => execPromise(askPage({userId, ...asked}))));
      if (list !== newestList || !isManagedShop(businessId)) return;
      dispatch(eventAnnouncement.setAnnouncementFailed(!page));
      if (!page) throw failure;
      dispatch(eventAnnouncement.setAnnouncement(page.items));
      dispatch(keepToken(asked, page.next));
    },

  loadMoreAnnouncements: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'UserId not found');
    const page = getState().announcement.value.next;
    if (!page) return;
    const {next: token, ...asked} = page;
    const {items, next} = await askPage({userId, ...asked, page: {token}});
    // Another list shows by now, or this page is in it already.
    if (getState().announcement.value.next !== page) return;
    dispatch(eventAnnouncement.appendAnnouncement(items));
    dispatch(keepToken(asked, next));
  },

  getUnreadAnnouncement:
    (businessId?: number): AppThunk<Promise<{count: number}>> =>
    async (dispatch, getState) => {
      const asked = whose(getState(), businessId);
      const {my} = await failIfShopChanges(() => getGraphqlSdk().getUnreadAnnouncement(asked));
      const unread = required(my.business?.getInboxCount);
      dispatch(eventAnnouncement.setUnReadAnnouncement(unread));
      return unread;
    },

  /** Takes the announcement's position in the list, which shows it read at once. */
  markAsReadAnnouncement:
    (position: number, inboxMessageId: string): AppThunk<Promise<MarkAnnouncementAsReadMutation>> =>
    (dispatch, getState) => {
      const {items} = getState().announcement.value;
      // The list may have changed since the announcement was opened.
      if (items[position]?.id === inboxMessageId) dispatch(eventAnnouncement.setMarkAsReadAnnouncement(position));
      return dispatch(markAsRead(inboxMessageId));
    },

  /** Loads how much of each category is unread. */
  getAnnouncementCategory: (): AppThunk<Promise<GetAnnouncementCategoryCountQuery>> => async (dispatch, getState) => {
    const asked = whose(getState());
    const answer = await dispatch(
      whileLoading(() => failIfShopChanges(() => getGraphqlSdk().getAnnouncementCategoryCount(asked))),
    );
    const {data} = required(answer.my.business?.getInboxCategory);
    dispatch(eventAnnouncement.setAnnouncementCategory(data));
    return answer;
  },

  /** Queues what the platform wants to say at once. Loans have popups of their own. */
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

  /** The popup's card at the position was seen. */
  markAsReadPopupAnnouncement:
    (position: number): AppThunk<Promise<MarkAnnouncementAsReadMutation | undefined>> =>
    async (dispatch, getState) => {
      const announcement = getState().announcement.value.popup[position];
      if (!announcement?.id) return undefined;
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
