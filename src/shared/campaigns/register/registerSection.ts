import {CampaignStatus} from '../campaignStatus';
import {isRegisterTimeLeft} from '../oneCampaign';
import type {CampaignTerms} from '../useCampaignTerms';

/** What a press on the button does. */
export const RegisterSectionMode = {
  /** Accepts the terms, then signs up. */
  All: 'all',
  AcceptTermsOnly: 'acceptTermsOnly',
  RegisterOnly: 'registerOnly',
} as const;
export type RegisterSectionMode = (typeof RegisterSectionMode)[keyof typeof RegisterSectionMode];

type Standing = {
  isEligible: boolean;
  isRegistered: boolean;
  /** The campaign has new terms, which wait for the business. */
  isPendingTerms: boolean;
  relation?: CampaignStatus;
  regisEndTime?: number | null;
  terms?: CampaignTerms;
};

/** What a campaign offers to a business, by how the two stand to each other. */
export function registerSection({isEligible, isRegistered, isPendingTerms, relation, regisEndTime, terms}: Standing) {
  const isRejoin = relation === CampaignStatus.Disabled && isRegisterTimeLeft(regisEndTime);
  const otherwise = isPendingTerms && !isRejoin ? RegisterSectionMode.AcceptTermsOnly : RegisterSectionMode.All;
  const mode = isRejoin && !terms?.shouldShow ? RegisterSectionMode.RegisterOnly : otherwise;
  const hasReport = isEligible ? Boolean(relation) && relation !== CampaignStatus.Upcoming : isRegistered;
  return {isRejoin, mode, canRegister: isEligible && (!isRegistered || isPendingTerms || isRejoin), hasReport};
}
