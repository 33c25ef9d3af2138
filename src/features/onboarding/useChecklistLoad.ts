import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';

import {useLoad} from '@/base/useLoad';
import {actionsOnboardingChecklist} from '@/shared/checklist/operations/onboardingChecklist';
import {useAppDispatch} from '@/store/hooks';
import {useListedShop} from '@/store/useHeldShop';

/** Loads how far the shop has come, each time the calling screen comes to the front. Gives what `useLoad` gives. */
export function useChecklistLoad() {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const shopId = useListedShop()?.id;
  const [load, hasFailed] = useLoad(async () => {
    if (shopId) await dispatch(actionsOnboardingChecklist.getOnboardingChecklist());
  });
  const open = useEffectEvent(load);
  useEffect(() => {
    if (isFocused) void open();
  }, [isFocused, shopId]);
  return [load, hasFailed] as const;
}
