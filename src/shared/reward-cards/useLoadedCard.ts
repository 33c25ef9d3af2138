import {useAppSelector} from '@/store/hooks';
import {useEnsureLoaded} from '@/store/useEnsureLoaded';

import {loadCrmSetting} from './operations/crm';

/** Loads the reward card of the shop, if the store doesn't have it. `visibleCrmFeature` needs it. */
export function useLoadedCard() {
  const isThere = useAppSelector(({crm}) => crm.value.setting !== undefined);
  return useEnsureLoaded(isThere, ({businessInformation: {publicId}}) => loadCrmSetting(publicId));
}
