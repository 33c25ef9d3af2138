import type {Business} from '@/store/business';

export type Variant =
  'Onboarding' | 'OpenSoonServiceRegion' | 'OutOfServiceRegion' | 'SignUpGp' | 'OpenDeliveryOutOfRegion';

/**
 * Returns the card with a new shop's next step. `undefined` if the shop only has to wait for its contract. After the
 * menu's approval, no step is left: the only card then says that the platform doesn't serve the region.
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
