import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

type Registration = {
  campaignId?: string | number;
  /** Whether the business comes back to a campaign that it had left. */
  isRejoin?: boolean;
  sourceScreen?: string;
  /** Of what the registration started from, such as an announcement. */
  sourceId?: string;
};

const onThankYou = (ec: string, ea: string, {isRejoin, ...c}: Registration) =>
  customTrackEvent({ec, ea, el: isRejoin ? undefined : 'registerCampaign', cd: 'campaignRegisterThankyou', c});

/** What we count of the way into a campaign. */
export const campaignRegisterTracker = {
  trackRegisterCompleted: (registration: Registration) =>
    onThankYou('campaignRegisterThankyou', EVENT_ACTION.impress, registration),

  trackSeeMyCampaignButtonClick: (registration: Registration) =>
    onThankYou('seeMyCampaignButton', EVENT_ACTION.click, registration),
};
