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

type RegistrationState = {
  isEligible: boolean;
  isRegistered: boolean;
  /** The campaign has new terms, which wait for the business. */
  isPendingTerms: boolean;
  relation?: CampaignStatus;
  regisEndTime?: number | null;
  terms?: CampaignTerms;
};

function getMode(isRejoin: boolean, {isPendingTerms, terms}: RegistrationState): RegisterSectionMode {
  if (isRejoin) return terms?.shouldShow ? RegisterSectionMode.All : RegisterSectionMode.RegisterOnly;
  return isPendingTerms ? RegisterSectionMode.AcceptTermsOnly : RegisterSectionMode.All;
}

/** What a campaign offers to a business, by how the two stand to each other. */
export function registerSection(state: RegistrationState) {
  const {isEligible, isRegistered, isPendingTerms, relation, regisEndTime} = state;
  const isRejoin = relation === CampaignStatus.Disabled && isRegisterTimeLeft(regisEndTime);
  const canRegister = isEligible && (!isRegistered || isPendingTerms || isRejoin);
  const hasStarted = relation !== undefined && relation !== CampaignStatus.Upcoming;
  const hasReport = isEligible ? hasStarted : isRegistered;
  return {isRejoin, mode: getMode(isRejoin, state), canRegister, hasReport};
}
