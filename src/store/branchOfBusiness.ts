import type {Business} from './business';
import type {Branch} from './state/branch';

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

export const branchOfBusiness = (business: Business): Omit<Branch, 'permissions'> => ({
  id: business.id,
  name: getBranchName({business}),
  publicId: business.businessInformation.publicId,
  namespaceId: business.namespace?.id,
});
