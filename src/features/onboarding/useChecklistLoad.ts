import {useIsFocused} from '@react-navigation/native';

import {useLoad} from '@/base/useLoad';
import {actionsOnboardingChecklist} from '@/shared/checklist/operations/onboardingChecklist';
import {useAppDispatch} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';

/** Loads the shop's checklist each time the screen comes to the front. Returns `[load, hasFailed, isLoading]`. */
export function useChecklistLoad() {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const shopId = useShopIfManaged()?.id;
  return useLoad(async () => {
    if (isFocused && shopId) await dispatch(actionsOnboardingChecklist.getOnboardingChecklist());
  }, [isFocused, shopId]);
}
