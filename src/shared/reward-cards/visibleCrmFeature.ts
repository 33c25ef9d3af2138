import {getRemoteConfigValue} from '@/config/remoteConfig';
import {isMartWithFlag} from '@/store/mart';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {RootState} from '@/store/types';

/** Whether the business being managed has reward cards to show. */
export function visibleCrmFeature(state: RootState): boolean {
  const business = state.restaurant.value;
  if (!hasPermissionInNamespace(state, 'CRM_CRM') || isMartWithFlag()) return false;
  if (!business?.businessInformation) return false;
  const chainId = business.businessInformation.chain?.externalId;
  if (chainId && getRemoteConfigValue('disableCrmByChainId').includes(chainId)) return false;
  return !business.posEnabled || state.crm.value.setting !== undefined;
}
