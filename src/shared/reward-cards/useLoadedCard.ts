import {useAppSelector} from '@/store/hooks';
import {useNeeded} from '@/store/useNeeded';

import {loadSetting} from './operations/crm';

/** Loads the shop's reward card, where it isn't there: it decides whether the ways to it show (`visibleCrmFeature`). */
export function useLoadedCard() {
  const isThere = useAppSelector(({crm}) => crm.value.setting !== undefined);
  return useNeeded(isThere, ({businessInformation: {publicId}}) => loadSetting(publicId));
}
