/*
 * Requests the status and the registration of a shop's subscription side by side, on mount and
 * whenever its public ID changes. Without an ID, nothing is sent.
 */
import {useEffect, useEffectEvent} from 'react';

import {useLoad} from '@/base/useLoad';
import {useAppDispatch} from '@/store/hooks';
import {useListedShop} from '@/store/useHeldShop';
import {actionsPosSubscription} from './operations/posSubscription';

/** Loads the shop's subscription to the point-of-sale system. Gives what `useLoad` gives. */
export function usePosLoads() {
  const dispatch = useAppDispatch();
  const publicId = useListedShop()?.businessInformation.publicId;
  const [load, hasFailed] = useLoad(async () => {
    if (!publicId) return;
    await Promise.all([
      dispatch(actionsPosSubscription.getPosSubscriptionStatus(publicId)),
      dispatch(actionsPosSubscription.getPosSubscriptionRegistration(publicId)),
    ]);
  });
  // Reaches the latest `load` without being a dependency, so a render alone doesn't repeat the
  // requests.
  const open = useEffectEvent(load);
  useEffect(() => void open(), [publicId]);
  return [load, hasFailed] as const;
}
