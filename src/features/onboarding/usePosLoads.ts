import {useCallback, useEffect} from 'react';

import {execPromise} from '@/base/execPromise';
import {useRestaurantPublicId} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';

import {actionsPosSubscription} from './operations/posSubscription';

/** Loads the shop's subscription to the point-of-sale system, and gives what loads it again. */
export function usePosLoads() {
  const dispatch = useAppDispatch();
  const publicId = useRestaurantPublicId();
  const load = useCallback(() => {
    if (!publicId) return;
    void execPromise(dispatch(actionsPosSubscription.getPosSubscriptionStatus(publicId)));
    void execPromise(dispatch(actionsPosSubscription.getPosSubscriptionRegistration(publicId)));
  }, [dispatch, publicId]);
  useEffect(load, [load]);
  return load;
}
