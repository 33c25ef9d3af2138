import {CampaignStatus} from '../campaignStatus';
import {isRegisterTimeLeft} from '../oneCampaign';
import type {CampaignTerms} from '../useCampaignTerms';

/** What the button does. */
export const RegisterSectionMode = {
  /** Accepts the terms, then registers the shop. */
  All: 'all',
  AcceptTermsOnly: 'acceptTermsOnly',
  RegisterOnly: 'registerOnly',
} as const;
export type RegisterSectionMode = (typeof RegisterSectionMode)[keyof typeof RegisterSectionMode];

type RegistrationState = {
  /** The campaign is offered to the shop. */
  isOffered: boolean;
  isRegistered: boolean;
  /** The campaign has new terms that the shop has to accept. */
  isPendingTerms: boolean;
  relation?: CampaignStatus;
  regisEndTime?: number | null;
  terms?: CampaignTerms;
};

function getMode(isRejoin: boolean, {isPendingTerms, terms}: RegistrationState): RegisterSectionMode {
  if (isRejoin) return terms?.shouldShow ? RegisterSectionMode.All : RegisterSectionMode.RegisterOnly;
  return isPendingTerms ? RegisterSectionMode.AcceptTermsOnly : RegisterSectionMode.All;
}

/**
 * Returns what `CampaignRegister` shows.
 * - `isRejoin`: the shop has left the campaign, and can register again
 * - `canRegister`: shows the button that `mode` describes
 * - `hasReport`: shows the link to the sales in the campaign
 */
export function getRegisterSection(state: RegistrationState) {
  const {isOffered, isRegistered, isPendingTerms, relation, regisEndTime} = state;
  const isRejoin = relation === CampaignStatus.Disabled && isRegisterTimeLeft(regisEndTime);
  const canRegister = isOffered && (!isRegistered || isPendingTerms || isRejoin);
  const hasStarted = relation !== undefined && relation !== CampaignStatus.Upcoming;
  // If the campaign is no longer offered, a registered shop only sees the link.
  const hasReport = isOffered ? hasStarted : isRegistered;
  return {isRejoin, mode: getMode(isRejoin, state), canRegister, hasReport};
}
