import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';

import {execPromise} from '@/base/execPromise';
import {actionsOnboardingChecklist} from '@/shared/checklist/operations/onboardingChecklist';
import {useAppDispatch} from '@/store/hooks';
import {useListedShop} from '@/store/useHeldShop';

/** Loads how far the shop has come, each time the calling screen comes to the front. */
export function useChecklistLoad() {
  const dispatch = useAppDispatch();
  const shopId = useListedShop()?.id;
  useFocusEffect(
    useCallback(() => {
      if (shopId) void execPromise(dispatch(actionsOnboardingChecklist.getOnboardingChecklist()));
    }, [dispatch, shopId]),
  );
}
