import type {Business} from '@/store/business';
import {TBusinessTier} from '@/store/businessTier';

const managedByPlatform: readonly (string | null | undefined)[] = [
  TBusinessTier.StrategicPartner,
  TBusinessTier.StrategicPartnerFranchise,
  TBusinessTier.TopChain,
  TBusinessTier.TopChainFranchise,
];

/** True for strategic partners and top chains. The platform manages some of their settings. */
export const isSpTcTier = (business?: Business) => managedByPlatform.includes(business?.businessInformation?.tier);
