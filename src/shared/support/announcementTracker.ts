import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

const {impress, click} = EVENT_ACTION;

type Text = string | null | undefined;

/** `id`: the announcement's message id (`mid`). */
type Campaign = {category: string; id: string; campaignId: Text};
type GroupItem = {position: string; notiNumber: string};
type ListItem = {position: string};

/**
 * The parameters are named like the event's fields: `el` is the label, `ev` the value, `c` more data. The second
 * argument of some events, `{id}`, is for analytics services that take parameters.
 */
export const announcementTracker = {
  impressionAnnouncementPopup: (el: string, id: string) =>
    customTrackEvent({ec: 'impressionAnnouncementPopup', ea: impress, el, ev: id}, {id}),

  impressionCampaignAnnouncementPopup: ({category: el, id: ev, campaignId}: Campaign) => {
    const c = {campaignId, layer: 'campaignDetailPopup'};
    customTrackEvent({ec: 'impressionAnnouncementPopup', ea: impress, el, ev, c});
  },

  clickRegisterCampaignAnnouncementPopup: ({category: el, id: ev, campaignId}: Campaign) =>
    customTrackEvent({ec: 'announceRegisCampaignButton', ea: click, el, ev, c: {campaignId}}),

  clickCampaignConditionAnnouncementPopup: ({category: el, id: ev, campaignId}: Campaign) =>
    customTrackEvent({ec: 'announceConditionButton', ea: click, el, ev, c: {campaignId}}),

  clickLinkAnnouncementPopup: (el: string, ev: string, url: string) =>
    customTrackEvent({ec: 'hyperLinkAnnouncement', ea: click, el, ev, c: {url}}),

  clickCloseAnnouncementPopup: () => customTrackEvent({ec: 'closeAnnouncementButton', ea: click}),

  impressionAnnouncementGroupItem: (el: string, c: GroupItem) =>
    customTrackEvent({ec: 'announcementGroupItem', ea: impress, el, c}),

  clickAnnouncementGroupItem: (el: string, c: GroupItem) =>
    customTrackEvent({ec: 'announcementGroupItem', ea: click, el, c}),

  impressionAnnouncementList: (el: string, id: string, c: ListItem) =>
    customTrackEvent({ec: 'impressionAnnouncement', ea: impress, el, ev: id, c}, {id}),

  clickAnnouncementList: (el: string, id: string, c: ListItem) =>
    customTrackEvent({ec: 'clickAnnouncement', ea: click, el, ev: id, c}, {id}),

  /** Tracked as a click, since a press has opened the announcement. */
  impressionAnnouncementDetail: (el: string, ev: string) =>
    customTrackEvent({ec: 'impressionAnnouncementDetail', ea: click, el, ev}),

  clickLinkAnnouncementDetail: (el: string, ev: string, c: {url: string}) =>
    customTrackEvent({ec: 'hyperLinkAnnouncement', ea: click, el, ev, c}),
};
