import {getRemoteConfigValue} from '@/config/remoteConfig';
import {isMartWithFlag} from '@/store/mart';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {RootState} from '@/store/types';

/** True if the app shows the shop's reward card. If the shop has a POS, the card must be set up, and loaded. */
export function visibleCrmFeature(state: RootState): boolean {
  const business = state.restaurant.value;
  if (!hasPermissionInNamespace(state, 'CRM_CRM') || isMartWithFlag()) return false;
  if (!business?.businessInformation) return false;
  const chainId = business.businessInformation.chain?.externalId;
  if (chainId && getRemoteConfigValue('disableCrmByChainId').includes(chainId)) return false;
  const isCardLoaded = state.crm.value.setting !== undefined;
  return !business.posEnabled || isCardLoaded;
}
