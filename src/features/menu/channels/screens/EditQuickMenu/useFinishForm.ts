import {useEffect, useEffectEvent, useState} from 'react';

import {runWithoutUnsavedCheck} from '@/base/unsavedCheck';
import {useUnmountCheck} from '@/base/useUnmountCheck';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {actionsEditMenuPage} from '../../../editor/state/editMenuPage';
import {addToCombo, returnToCombo} from './comboPromotion';

/**
 * Clears the name of a new item in the item editor: staff have chosen a suggested quick menu instead. Otherwise the
 * item editor would ask whether to discard the name.
 */
const clearNewItemName = (): AppThunk => (dispatch, getState) => {
  const isExistingItem = Boolean(getState().ui.editMenuPage.params);
  if (isExistingItem) return;
  const emptyField = {value: ''};
  dispatch(
    actionsEditMenuPage.setEditMenuPage({
      primaryName: emptyField,
      thaiName: emptyField,
      englishName: emptyField,
      previousPrimaryName: '',
      autoEnglishName: '',
    }),
  );
};

/**
 * Returns a function that leaves the form after the items were created. `popTo`: the screen of the combo promotion that
 * needs the items, if there is one. `isClosing`: this screen and the screen below it are about to close.
 */
export function useFinishForm(popTo: string | undefined, restaurantId: number) {
  const dispatch = useAppDispatch();
  const isUnmounted = useUnmountCheck();
  const [isClosing, setIsClosing] = useState(false);
  // Leaves in an effect: if the item editor has opened this screen, it must first render without the typed name.
  // Otherwise it would ask whether to discard the name.
  const leave = useEffectEvent(useLeaveScreen({closesOpener: true}));
  useEffect(() => {
    if (isClosing) leave();
  }, [isClosing]);

  const finish = (created: LoadedMenuItem[]) => {
    // If `popTo` is `selectPartnerMenu`, staff choose one of the items there.
    if (popTo === 'comboPromotionForm') dispatch(addToCombo(created, restaurantId));
    if (isUnmounted()) return;
    if (popTo) {
      runWithoutUnsavedCheck(() => dispatch(returnToCombo(popTo, restaurantId)));
      return;
    }
    dispatch(clearNewItemName());
    setIsClosing(true);
  };
  return {finish, isClosing};
}
