import {useAppSelector} from '@/store/hooks';
import {useEnsureLoaded} from '@/store/useEnsureLoaded';

import {loadCrmSetting} from './operations/crm';

/** Loads the shop's reward card, where it isn't there: it decides whether the ways to it show (`visibleCrmFeature`). */
export function useLoadedCard() {
  const isThere = useAppSelector(({crm}) => crm.value.setting !== undefined);
  return useEnsureLoaded(isThere, ({businessInformation: {publicId}}) => loadCrmSetting(publicId));
}
