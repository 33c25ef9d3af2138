/*
 * Sends the tracking events of a campaign registration: the button clicks before it, then the
 * impression and the click on the result page. Each of the two stages has its own helper, and both
 * take the label from the same rule, so a rejoin goes out without one.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

type Registration = {
  campaignId?: string | number;
  /** Whether the shop has left the campaign before. */
  isRejoin?: boolean;
  sourceScreen?: string;
  /** Id of the announcement that led to the registration. */
  sourceId?: string;
};

/** Only first registrations have a label. */
const eventLabel = (isRejoin?: boolean) => (isRejoin ? undefined : 'registerCampaign');

/**
 * Passes on the campaign id alone; the source fields are left out.
 */
const trackClick = (category: string, {isRejoin, campaignId}: Registration) =>
  customTrackEvent({ec: category, ea: EVENT_ACTION.click, el: eventLabel(isRejoin), c: {campaignId}});

/**
 * `isRejoin` only decides the label. The other fields, such as the source screen, go along as
 * details.
 */
const trackOnResultPage = (category: string, action: string, {isRejoin, ...details}: Registration) =>
  customTrackEvent({ec: category, ea: action, el: eventLabel(isRejoin), cd: 'campaignRegisterThankyou', c: details});

export const campaignRegisterTracker = {
  trackRegisterButtonClick: (registration: Registration) => trackClick('registerCampaignButton', registration),

  trackConditionButtonClick: (registration: Registration) => trackClick('conditionButton', registration),

  trackRegisterCompleted: (registration: Registration) =>
    trackOnResultPage('campaignRegisterThankyou', EVENT_ACTION.impress, registration),

  trackSeeMyCampaignButtonClick: (registration: Registration) =>
    trackOnResultPage('seeMyCampaignButton', EVENT_ACTION.click, registration),
};
