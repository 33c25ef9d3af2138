import type {Business} from './business';
import {businessSelectors} from './businessSelectors';
import {type Branch, getAllBranchData} from './state/branch';
import type {RootState} from './types';

/** A branch that staff can choose. It lacks the user's permissions, which `actionsBranch.update` adds. */
export type BranchChoice = Omit<Branch, 'permissions'>;

type Name = {primary?: string | null} | null;
type Names = {businessName?: Name; branchName?: Name};

const namesOf = ({businessInformation}: Pick<Business, 'businessInformation'>): Names => ({
  businessName: businessInformation.name,
  branchName: businessInformation.branch,
});

/**
 * Returns the name of the branch ("Siam") or, without one, of the business ("Malee"). Takes a shop, or the two names.
 */
export function getBranchName(source: {business: Pick<Business, 'businessInformation'>} | Names): string {
  const {businessName, branchName} = 'business' in source ? namesOf(source.business) : source;
  return branchName?.primary || businessName?.primary || '';
}

/** Returns the name of the branch if the user has several shops, since these may share a business name. */
export const getShopName = (state: RootState, business: Business): string =>
  businessSelectors.isChain(state) ? getBranchName({business}) : (business.businessInformation.name?.primary ?? '');

export const branchOfBusiness = (business: Business): BranchChoice => ({
  id: business.id,
  name: getBranchName({business}),
  publicId: business.businessInformation.publicId,
  namespaceId: business.namespace?.id,
});

/** Returns the choice "all branches". */
export function getAllBranchesChoice(): BranchChoice {
  const {permissions: _, ...all} = getAllBranchData();
  return all;
}

/** Returns the branch that a page shows first: the managed shop or, without one, all branches. */
export const defaultBranch = (managed: Business | undefined): BranchChoice =>
  managed?.id ? branchOfBusiness(managed) : getAllBranchesChoice();
