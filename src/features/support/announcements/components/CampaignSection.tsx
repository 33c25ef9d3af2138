/*
 * Decides whether an announcement gets the campaign sign-up within the app.
 */
import {useCampaignPenetrationEnabled} from '@/config/flags';
import CampaignRegister, {type CampaignDetailSource} from '@/shared/campaigns/register/CampaignRegister';
import {useIsMart} from '@/store/mart';

import type {Announcement} from '../state/announcement';

type Props = {announcement: Announcement; source: CampaignDetailSource};

/** Lets restaurants sign up for the campaign of an announcement. */
export function CampaignSection({announcement: {campaignId, category, mid: announcementId}, source}: Props) {
  const canSignUpInApp = useCampaignPenetrationEnabled();
  const isMart = useIsMart();
  // Needs the flag, a shop that isn't a mart, the campaign category and a campaign id. If one is
  // missing, nothing is drawn.
  if (!canSignUpInApp || isMart || category !== 'CAMPAIGN_PROMOTION' || !campaignId) return null;
  // The sign-up gets the announcement's `mid`, as text.
  return <CampaignRegister announcementId={String(announcementId)} campaignId={campaignId} source={source} />;
}
