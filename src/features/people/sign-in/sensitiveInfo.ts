import {getRemoteConfigValue} from '@/config/remoteConfig';

import {hasPermissionSomeNamespaces} from '@/store/permissionSelectors';
import {selectUserId} from '@/store/selectUserId';
import type {RootState} from '@/store/types';

/**
 * True if the app has to ask for the consent to collect ID card data. Only users who may sign contracts are asked. A
 * refusal only counts while the screen has a refuse button.
 */
export function shouldShowSensitiveInfo(
  state: RootState,
  isDue: boolean | null | undefined = state.sensitiveInformation.value?.shouldShow,
): boolean {
  if (!isDue || !hasPermissionSomeNamespaces(state, 'CONTRACT_CONTRACT')) return false;
  const userId = selectUserId(state);
  const hasRefused = Boolean(userId) && state.storage.sensitiveInfoDismiss[userId ?? 0] === true;
  const hasRefuseButton = getRemoteConfigValue('sensitiveInformation').closeButton.enabled;
  return !(hasRefused && hasRefuseButton);
}
