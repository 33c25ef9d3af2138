import {useCampaignPenetrationEnabled} from '@/config/flags';
import CampaignRegister, {type CampaignDetailSource} from '@/shared/campaigns/register/CampaignRegister';
import {useIsMart} from '@/store/mart';

import type {Announcement} from '../state/announcement';

type Props = {announcement: Announcement; source: CampaignDetailSource};

/** Lets restaurants sign up for the campaign of an announcement. */
export function CampaignSection({announcement: {campaignId, category, mid}, source}: Props) {
  const isEnabled = useCampaignPenetrationEnabled();
  const isMart = useIsMart();
  if (!isEnabled || isMart || category !== 'CAMPAIGN_PROMOTION' || !campaignId) return null;
  return <CampaignRegister announcementId={String(mid)} campaignId={campaignId} source={source} />;
}
