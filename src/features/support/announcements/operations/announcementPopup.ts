import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute} from '@/base/navigate';
import {getCampaignPenetrationEnabled} from '@/config/flags';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {MarkAnnouncementAsReadMutation} from '@/services/graphql/types.generated';
import {LoanPopupKey} from '@/shared/lending/loanPopupKey';
import {eventCoLendingRepayment, eventCoLendingStopDeduction} from '@/shared/lending/state/coLending';
import {announcementTracker} from '@/shared/support/announcementTracker';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {actionsPopup} from '@/store/operations/popup';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {selectUserId} from '@/store/selectUserId';
import {PopupName} from '@/store/state/popup';
import type {AppThunk} from '@/store/types';
import {type Announcement, eventAnnouncement} from '../state/announcement';
import {markAsRead, requireBusinessId} from './markAsRead';
import {getUnreadAnnouncement} from './unreadAnnouncement';

/** Queues the popup of an announcement about a loan. Ignores all other announcements. */
const showLoanPopup =
  (record: Announcement): AppThunk =>
  dispatch => {
    if (record.popupKey === LoanPopupKey.repayment) {
      dispatch(eventCoLendingRepayment.setLoanStartRepaymentPopup(record));
      dispatch(actionsPopup.show(PopupName.loanStartRepaymentPopup));
    } else if (record.popupKey === LoanPopupKey.stopDeduction) {
      dispatch(eventCoLendingStopDeduction.setLoanStopDeductionPopup(record));
      dispatch(actionsPopup.show(PopupName.loanStopDeductionPopup));
    }
  };

/**
 * Loads the announcements that open as popups, and queues the popups if the home screen is in front. Announcements
 * about loans have popups of their own.
 */
export const showAnnouncementPopup =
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
    for (const record of records) dispatch(showLoanPopup(record));
    if (announcements.length === 0) return;
    dispatch(actionsPopup.show(PopupName.announcement));
    fireAndForget(dispatch(markAsReadPopupAnnouncement(0)));
  };

/** Call it when staff have seen the popup's card at this position. */
export const markAsReadPopupAnnouncement =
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
    const response = await dispatch(markAsRead(announcement.id));
    // The bell behind the popup shows this number. Without a bell, it was never loaded.
    if (getState().announcement.value.unread.count) fireAndForget(dispatch(getUnreadAnnouncement()));
    return response;
  };
