import {useAppSelector} from '@/store/hooks';
import {useEnsureLoaded} from '@/store/useEnsureLoaded';

import {loadCrmSetting} from './operations/crm';

/**
 * Loads the reward card if the store lacks it. If the shop has a POS, the app hides the card until it is loaded.
 * Returns `[load, hasFailed, isLoading]`.
 */
export function useLoadCard() {
  const isLoaded = useAppSelector(({crm}) => crm.value.setting !== undefined);
  return useEnsureLoaded(isLoaded, ({businessInformation: {publicId}}) => loadCrmSetting(publicId));
}
