import type {Business} from '@/store/business';
import {TBusinessTier} from '@/store/businessTier';

const managedByPlatform: readonly (string | null | undefined)[] = [
  TBusinessTier.StrategicPartner,
  TBusinessTier.StrategicPartnerFranchise,
  TBusinessTier.TopChain,
  TBusinessTier.TopChainFranchise,
];

/** Whether the shop belongs to a strategic partner or a top chain: those settle some settings with the platform. */
export const isSpTcTier = (business?: Business) => managedByPlatform.includes(business?.businessInformation?.tier);
