import type {Business} from './business';
import {businessSelectors} from './businessSelectors';
import {type Branch, getAllBranchData} from './state/branch';
import type {RootState} from './types';

/** What the user may do there is looked up where it matters. */
export type BranchChoice = Omit<Branch, 'permissions'>;

type Name = {primary?: string | null} | null;
type Named = {business: Pick<Business, 'businessInformation'>} | {businessName?: Name; branchName?: Name};

/** A branch goes by its own name, or by that of the business when it has none. */
export function getBranchName(named: Named): string {
  const {businessName, branchName} =
    'business' in named
      ? {businessName: named.business.businessInformation.name, branchName: named.business.businessInformation.branch}
      : named;
  return branchName?.primary || businessName?.primary || '';
}

/** What tells a shop from the user's others: all branches of a chain go by its name. */
export const getShopName = (state: RootState, business: Business): string =>
  businessSelectors.isChain(state) ? getBranchName({business}) : (business.businessInformation.name?.primary ?? '');

export const branchOfBusiness = (business: Business): BranchChoice => ({
  id: business.id,
  name: getBranchName({business}),
  publicId: business.businessInformation.publicId,
  namespaceId: business.namespace?.id,
});

export function getAllBranchesChoice(): BranchChoice {
  const {permissions: _, ...all} = getAllBranchData();
  return all;
}

/** What a page is about until staff choose: the shop that they manage, or all of theirs. */
export const defaultBranch = (managed: Business | undefined): BranchChoice =>
  managed?.id ? branchOfBusiness(managed) : getAllBranchesChoice();
