import {useAppSelector} from '@/store/hooks';
import {useEnsureLoaded} from '@/store/useEnsureLoaded';

import {loadCrmSetting} from './operations/crm';

/**
 * Loads the reward card if the store lacks it. Returns `[load, hasFailed, isLoading]`. Pages that call
 * `visibleCrmFeature` need this: if the shop has a POS, that function returns false until the card is loaded.
 */
export function useLoadCard() {
  const isLoaded = useAppSelector(({crm}) => crm.value.setting !== undefined);
  return useEnsureLoaded(isLoaded, ({businessInformation: {publicId}}) => loadCrmSetting(publicId));
}
