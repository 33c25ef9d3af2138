import {useAppSelector} from '@/store/hooks';
import {useLoadEachVisit} from '@/store/useEnsureLoaded';

import {actionsOMXService} from './operations/omxService';

/**
 * In which of the platform's services the managed shop takes part, asked for whenever somebody looks. Nothing is known before
 * the server has told it.
 */
export function useServices(isWanted = true) {
  const services = useAppSelector(({omxService}) => omxService.value);
  const [load, hasFailed] = useLoadEachVisit(
    services !== undefined,
    ({id}) => actionsOMXService.getOMXService(id),
    isWanted,
  );
  return {services, load, hasFailed};
}
