import {useCallback, useEffect} from 'react';

import {execPromise} from '@/base/execPromise';
import {useAppDispatch} from '@/store/hooks';
import {useListedShop} from '@/store/useHeldShop';

import {actionsPosSubscription} from './operations/posSubscription';

/** Loads the shop's subscription to the point-of-sale system, and gives what loads it again. */
export function usePosLoads() {
  const dispatch = useAppDispatch();
  const publicId = useListedShop()?.businessInformation.publicId;
  const load = useCallback(() => {
    if (!publicId) return;
    void execPromise(dispatch(actionsPosSubscription.getPosSubscriptionStatus(publicId)));
    void execPromise(dispatch(actionsPosSubscription.getPosSubscriptionRegistration(publicId)));
  }, [dispatch, publicId]);
  useEffect(load, [load]);
  return load;
}
