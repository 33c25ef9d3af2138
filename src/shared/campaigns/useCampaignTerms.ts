import {useEffect, useMemo, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {getUserConsent} from '@/shared/consents/userConsents';
import {useUserId} from '@/store/currentReaders';

/** The latest version of a campaign's terms, as far as there is one. `shouldShow`: the user still has to accept it. */
export type CampaignTerms = {id?: number; link?: string; shouldShow: boolean};

const noTerms: CampaignTerms = {shouldShow: false};

async function loadTerms(userId: number, key: string): Promise<CampaignTerms> {
  const [consent] = await execPromise(getUserConsent({userId, consentKeys: [key]}, key));
  const latest = consent?.latestConsent;
  if (!latest) return noTerms;
  const {id, link} = latest;
  const address = link && !link.startsWith('http') ? `https://${link}` : link;
  return {id, link: address || undefined, shouldShow: Boolean(consent.shouldShow)};
}

/** The terms of the campaign with this key: nothing before the answer. */
export function useCampaignTerms(key?: string | null): {campaignTerms?: CampaignTerms; isLoading: boolean} {
  const userId = useUserId();
  const [answer, setAnswer] = useState<{userId: number; key: string; terms: CampaignTerms}>();

  useEffect(() => {
    if (!userId || !key) return undefined;
    let isAsked = true;
    void loadTerms(userId, key).then(terms => isAsked && setAnswer({userId, key, terms}));
    return () => {
      isAsked = false;
    };
  }, [userId, key]);

  const isAnswered = answer?.key === key && answer?.userId === userId;
  const campaignTerms = userId && key ? (isAnswered ? answer?.terms : undefined) : noTerms;
  return useMemo(() => ({campaignTerms, isLoading: campaignTerms === undefined}), [campaignTerms]);
}
