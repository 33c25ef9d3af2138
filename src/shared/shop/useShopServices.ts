import {useAppSelector} from '@/store/hooks';
import {useLoadEachVisit} from '@/store/useEnsureLoaded';

import {actionsOMXService} from './operations/omxService';

/**
 * Returns the platform's services in which the managed shop takes part, such as self-pickup. Reloads them at each visit
 * of the screen. `isWanted`: false loads nothing.
 */
export function useShopServices(isWanted = true) {
  const services = useAppSelector(({omxService}) => omxService.value);
  const [load, hasFailed] = useLoadEachVisit(
    services !== undefined,
    ({id}) => actionsOMXService.getOMXService(id),
    isWanted,
  );
  return {services, load, hasFailed};
}
