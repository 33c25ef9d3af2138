import {TGenCampaignBusinessRelationType, TGenRegistrationStatus} from '@/services/graphql/enums';

/** The state of a shop's registration for a campaign, or of its participation. */
export const CampaignStatus = {
  Pending: 'pending',
  Rejected: 'rejected',
  Approved: 'approved',
  ApprovedWithTcPending: 'approvedWithTCPending',
  Decline: 'decline',
  Active: 'active',
  Upcoming: 'upcoming',
  /** The shop has left the campaign. */
  Disabled: 'disabled',
  Expired: 'expired',
} as const;
export type CampaignStatus = (typeof CampaignStatus)[keyof typeof CampaignStatus];

/** The state of a shop's participation, by the server's name for it. */
export const RELATION_TYPE_MAPPING: Record<TGenCampaignBusinessRelationType, CampaignStatus> = {
  [TGenCampaignBusinessRelationType.CampaignBusinessRelationTypeActive]: CampaignStatus.Active,
  [TGenCampaignBusinessRelationType.CampaignBusinessRelationTypeComingSoon]: CampaignStatus.Upcoming,
  [TGenCampaignBusinessRelationType.CampaignBusinessRelationTypeDropout]: CampaignStatus.Disabled,
  [TGenCampaignBusinessRelationType.CampaignBusinessRelationTypeExpired]: CampaignStatus.Expired,
};

/** All statuses of a registration. */
export const AlL_REGISTRATION_STATUESE = Object.values(TGenRegistrationStatus);
