import type {Business} from '@/store/business';

export type Variant =
  'Onboarding' | 'OpenSoonServiceRegion' | 'OutOfServiceRegion' | 'SignUpGp' | 'OpenDeliveryOutOfRegion';

/** What a shop without delivery should hear; nothing for one that delivers, or whose contract is on its way. */
export function chooseVariant(business: Business, isContractWaiting: boolean): Variant | undefined {
  const {menuApproved, showTodayOrder, onboardingSuccess, businessInformation} = business;
  const {inServiceRegion, inOpenSoonServiceRegion, grossProfitInformation} = businessInformation;
  if (menuApproved) return showTodayOrder && !inServiceRegion ? 'OpenDeliveryOutOfRegion' : undefined;
  if (!inServiceRegion && !inOpenSoonServiceRegion) return 'OutOfServiceRegion';
  if (onboardingSuccess && !grossProfitInformation?.enabled) return isContractWaiting ? undefined : 'SignUpGp';
  return inServiceRegion ? 'Onboarding' : 'OpenSoonServiceRegion';
}
