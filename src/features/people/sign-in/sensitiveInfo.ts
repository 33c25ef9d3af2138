import {getRemoteConfigValue} from '@/config/remoteConfig';

import {hasPermissionSomeNamespaces} from '@/store/permissionSelectors';
import {selectUserId} from '@/store/selectUserId';
import type {RootState} from '@/store/types';

/** True if the app has to ask for the consent to collect ID card data. Only users who may sign contracts are asked. */
export function shouldShowSensitiveInfo(
  state: RootState,
  shouldShow: boolean | null | undefined = state.sensitiveInformation.value?.shouldShow,
): boolean {
  if (!shouldShow || !hasPermissionSomeNamespaces(state, 'CONTRACT_CONTRACT')) return false;
  const userId = selectUserId(state);
  const hasRefused = Boolean(userId) && state.storage.sensitiveInfoDismiss[userId ?? 0] === true;
  return !(hasRefused && getRemoteConfigValue('sensitiveInformation').closeButton.enabled);
}
