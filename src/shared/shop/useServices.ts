import {useAppSelector} from '@/store/hooks';
import {useNeeded} from '@/store/useNeeded';

import {actionsOMXService} from './operations/omxService';

/** In which of the platform's services the managed shop takes part. Nothing is known before the server has told it. */
export function useServices(isWanted = true) {
  const services = useAppSelector(({omxService}) => omxService.value);
  const [load, hasFailed] = useNeeded(!isWanted || services !== undefined, ({businessInformation: {id}}) =>
    actionsOMXService.getOMXService(id),
  );
  return {services, load, hasFailed};
}
