import {useLoad} from '@/base/useLoad';
import {useAppDispatch} from '@/store/hooks';
import {useVisitKey} from '@/ui/useVisitKey';
import {actionsPosSubscription} from './operations/posSubscription';

/** Loads a shop's subscription to the point-of-sale system, whenever somebody looks. Gives what `useLoad` gives. */
export function useLoadPosSubscription(publicId?: string) {
  const dispatch = useAppDispatch();
  return useLoad(async () => {
    if (!publicId) return;
    await Promise.all([
      dispatch(actionsPosSubscription.getPosSubscriptionStatus(publicId)),
      dispatch(actionsPosSubscription.getPosSubscriptionRegistration(publicId)),
    ]);
  }, [publicId, useVisitKey()]);
}
