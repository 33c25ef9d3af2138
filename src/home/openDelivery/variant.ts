import type {Business} from '@/store/business';

export type Variant =
  'Onboarding' | 'OpenSoonServiceRegion' | 'OutOfServiceRegion' | 'SignUpGp' | 'OpenDeliveryOutOfRegion';

/**
 * Returns which card a shop without delivery sees. `undefined` if the shop delivers, or if it only has to wait for its
 * contract.
 */
export function chooseVariant(business: Business, isContractPending: boolean): Variant | undefined {
  const {menuApproved, showTodayOrder, onboardingSuccess, businessInformation} = business;
  const {inServiceRegion, inOpenSoonServiceRegion, grossProfitInformation} = businessInformation;
  if (menuApproved) return showTodayOrder && !inServiceRegion ? 'OpenDeliveryOutOfRegion' : undefined;
  if (!inServiceRegion && !inOpenSoonServiceRegion) return 'OutOfServiceRegion';
  const needsContract = onboardingSuccess && !grossProfitInformation?.enabled;
  if (needsContract) return isContractPending ? undefined : 'SignUpGp';
  return inServiceRegion ? 'Onboarding' : 'OpenSoonServiceRegion';
}
