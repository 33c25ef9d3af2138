import {useState} from 'react';

import {useLoad} from '@/base/useLoad';
import {getUserConsent} from '@/shared/consents/findConsents';
import {useUserId} from '@/store/currentReaders';

/** The latest terms of a campaign. `shouldShow`: the user hasn't accepted them yet. */
export type CampaignTerms = {id?: number; link?: string; shouldShow: boolean};

const noTerms: CampaignTerms = {shouldShow: false};

async function loadTerms(userId: number, key: string): Promise<CampaignTerms> {
  const consent = await getUserConsent({userId, consentKeys: [key]}, key);
  const latest = consent?.latestConsent;
  if (!latest) return noTerms;
  const {id, link} = latest;
  const address = link && !link.startsWith('http') ? `https://${link}` : link;
  return {id, link: address || undefined, shouldShow: Boolean(consent.shouldShow)};
}

/** Returns the terms of a campaign: undefined while they load, and after a failure. `load` tries again. */
export function useCampaignTerms(key?: string | null) {
  const userId = useUserId();
  const [loaded, setLoaded] = useState<{userId: number; key: string; terms: CampaignTerms}>();
  const [load] = useLoad(async () => {
    if (!userId || !key) return undefined;
    const terms = await loadTerms(userId, key);
    setLoaded({userId, key, terms});
    return terms;
  }, [userId, key]);

  const isCurrent = loaded?.key === key && loaded?.userId === userId;
  const campaignTerms = isCurrent ? loaded?.terms : undefined;
  return {campaignTerms, load};
}
