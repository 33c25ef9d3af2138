/*
 * Turns what users see and press in announcements into analytics events. In each event `ec` is the
 * event's name and `ea` tells an impression from a click. Where the caller has them, `el` carries
 * the category, `ev` the message id and `c` further details. The methods keep no state and depend
 * on no order of calls.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

const {impress, click} = EVENT_ACTION;

type Campaign = {category: string; id: string; campaignId: string | null | undefined};
/**
 * Goes into `c` as a whole, so renaming a field here renames it in the tracked data.
 */
type GroupPlace = {position: string; notiNumber: string};
type ListPlace = {position: string};

/**
 * `category`: the announcement's category. `id`: its message id (`mid`). The second argument of some events, `{id}`, is
 * for analytics services that take parameters.
 */
export const announcementTracker = {
  impressionAnnouncementPopup: (category: string, id: string) =>
    customTrackEvent({ec: 'impressionAnnouncementPopup', ea: impress, el: category, ev: id}, {id}),

  // Has the same `ec` as the popup without a campaign. `layer` and `campaignId` in `c` tell the
  // two apart.
  impressionCampaignAnnouncementPopup: ({category, id, campaignId}: Campaign) => {
    const c = {campaignId, layer: 'campaignDetailPopup'};
    customTrackEvent({ec: 'impressionAnnouncementPopup', ea: impress, el: category, ev: id, c});
  },

  clickRegisterCampaignAnnouncementPopup: ({category, id, campaignId}: Campaign) =>
    customTrackEvent({ec: 'announceRegisCampaignButton', ea: click, el: category, ev: id, c: {campaignId}}),

  clickCampaignConditionAnnouncementPopup: ({category, id, campaignId}: Campaign) =>
    customTrackEvent({ec: 'announceConditionButton', ea: click, el: category, ev: id, c: {campaignId}}),

  // Shares its `ec` with the links of the detail page, so a count by `ec` alone covers both
  // places.
  clickLinkAnnouncementPopup: (category: string, id: string, url: string) =>
    customTrackEvent({ec: 'hyperLinkAnnouncement', ea: click, el: category, ev: id, c: {url}}),

  clickCloseAnnouncementPopup: () => customTrackEvent({ec: 'closeAnnouncementButton', ea: click}),

  // Impression and click of a group item share one `ec`, and only `ea` separates them. In the list
  // below, each has an `ec` of its own.
  impressionAnnouncementGroupItem: (category: string, place: GroupPlace) =>
    customTrackEvent({ec: 'announcementGroupItem', ea: impress, el: category, c: place}),

  clickAnnouncementGroupItem: (category: string, place: GroupPlace) =>
    customTrackEvent({ec: 'announcementGroupItem', ea: click, el: category, c: place}),

  impressionAnnouncementList: (category: string, id: string, place: ListPlace) =>
    customTrackEvent({ec: 'impressionAnnouncement', ea: impress, el: category, ev: id, c: place}, {id}),

  clickAnnouncementList: (category: string, id: string, place: ListPlace) =>
    customTrackEvent({ec: 'clickAnnouncement', ea: click, el: category, ev: id, c: place}, {id}),

  /** Tracked as a click, since a press has opened the announcement. */
  impressionAnnouncementDetail: (category: string, id: string) =>
    customTrackEvent({ec: 'impressionAnnouncementDetail', ea: click, el: category, ev: id}),

  // `link` already has the shape of `c` and is passed on unchanged.
  clickLinkAnnouncementDetail: (category: string, id: string, link: {url: string}) =>
    customTrackEvent({ec: 'hyperLinkAnnouncement', ea: click, el: category, ev: id, c: link}),
};
