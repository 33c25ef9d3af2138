/*
 * Holds the conditions and tracking events that the campaign toasts share. The selectors take the
 * whole state, so they can be passed to `useAppSelector` or called inside another selector.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';
import type {RootState} from '@/store/types';

/** True for some days after staff have answered a notice about campaigns, or have seen the page about them. */
export function isSeenPendingCampaigns({restaurant, storage}: RootState): boolean {
  const seenAt = storage.seenPendingCampaigns[restaurant.value?.id ?? ''];
  if (!seenAt) return false;
  const {hideToastDuration} = getRemoteConfigValue('campaign');
  // Counts whole calendar days. With a `hideToastDuration` of 3, a notice seen on the 10th at any
  // hour stays away through the 13th and returns on the 14th.
  const nextNoticeDay = dateLib(seenAt).add(hideToastDuration + 1, 'day');
  return dateLib().isBefore(nextNoticeDay, 'day');
}

/**
 * Start times are in seconds. A missing one becomes 0 and so counts as already begun.
 */
export const hasUpcomingCampaign = ({campaign}: RootState) =>
  campaign.parentCampaigns.some(({campaignStartTime}) => (campaignStartTime ?? 0) * 1000 > Date.now());

type Campaign = {campaignName: string} | {campaignId: string};

const track = (category: string, action: keyof typeof EVENT_ACTION) => (campaign: Campaign) =>
  customTrackEvent({ec: category, ea: EVENT_ACTION[action], el: 'registerCampaign'}, campaign);

export const trackImpressCampaignToast = track('registerCampaignPopup', 'impress');
export const trackRegisterCampaign = track('registerCampaignButton', 'click');
export const trackLaterButton = track('laterButton', 'click');
