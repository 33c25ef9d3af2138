import {useLoad} from '@/base/useLoad';
import {useAppDispatch} from '@/store/hooks';
import {useVisitKey} from '@/ui/useVisitKey';
import {actionsPosSubscription} from './operations/posSubscription';

/** Loads the shop's order for a point-of-sale system at each visit. Returns `[load, hasFailed, isLoading]`. */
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
