import {useIsFocused} from '@react-navigation/native';
import {useState} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {selectIsChecklistDismissed} from '@/shared/checklist/checklist';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {useRestaurant} from '@/store/useRestaurant';

/** Returns the props of `ChecklistSuccessPopup`. Each shop gets it until the user closes it. */
export function useCongratulations(isDone: boolean) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const shopId = useRestaurant()?.id;
  const isDismissed = useAppSelector(selectIsChecklistDismissed);
  /** Keeps the popup closed even if the device can't save that it was closed. */
  const [closedForShopId, setClosedForShopId] = useState<number>();

  const closeForGood = () => {
    setClosedForShopId(shopId);
    if (!shopId) return;
    const {onboardingChecklistBanner} = getStore().getState().storage;
    const isDueByShop = {...onboardingChecklistBanner, [shopId]: false};
    fireAndForget(dispatch(actionsStorage.set('onboardingChecklistBanner', isDueByShop)));
  };
  const isVisible = isDone && isFocused && !isDismissed && closedForShopId !== shopId;
  return {isVisible, saveToStorage: closeForGood};
}
