import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

type Registration = {
  campaignId?: string | number;
  /** Whether the shop has left the campaign before. */
  isRejoin?: boolean;
  sourceScreen?: string;
  /** Id of the announcement that led to the registration. */
  sourceId?: string;
};

const label = (isRejoin?: boolean) => (isRejoin ? undefined : 'registerCampaign');

const trackClick = (ec: string, {isRejoin, campaignId}: Registration) =>
  customTrackEvent({ec, ea: EVENT_ACTION.click, el: label(isRejoin), c: {campaignId}});

const trackOnResultPage = (ec: string, ea: string, {isRejoin, ...c}: Registration) =>
  customTrackEvent({ec, ea, el: label(isRejoin), cd: 'campaignRegisterThankyou', c});

export const campaignRegisterTracker = {
  trackRegisterButtonClick: (registration: Registration) => trackClick('registerCampaignButton', registration),

  trackConditionButtonClick: (registration: Registration) => trackClick('conditionButton', registration),

  trackRegisterCompleted: (registration: Registration) =>
    trackOnResultPage('campaignRegisterThankyou', EVENT_ACTION.impress, registration),

  trackSeeMyCampaignButtonClick: (registration: Registration) =>
    trackOnResultPage('seeMyCampaignButton', EVENT_ACTION.click, registration),
};
