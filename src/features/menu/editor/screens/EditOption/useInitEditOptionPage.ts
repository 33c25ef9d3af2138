import {useEffect, useEffectEvent, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {withinTime} from '@/base/withinTime';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {useUserId} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {eventEditOptionPage} from '../../state/editOptionPage';
import {useIsClosed} from '../../useIsClosed';
import {fillForm, type OptionSubject} from './optionForm';
import {useNameTranslation} from './useNameTranslation';

/** After that the option is edited as the list has it. */
const LONGEST_WAIT = 25_000;

/** Fills the form for as long as the editor is open, and tells when that is done. */
export function useInitEditOptionPage({option, restaurantId, isTranslated}: OptionSubject): boolean {
  const dispatch = useAppDispatch();
  const userId = useUserId();
  const isClosed = useIsClosed();
  const [translate] = useNameTranslation();
  const [isFilled, setIsFilled] = useState(false);

  const load = useEffectEvent(async () => {
    if (!option || !userId) return option;
    const answer = dispatch(actionsMenuOption.getMenuPropertyById({userId, businessId: restaurantId, id: option.id}));
    const [loaded] = await execPromise(withinTime(answer, LONGEST_WAIT, 'No answer'));
    return loaded ?? option;
  });
  const fill = useEffectEvent((loaded?: MenuOption) => {
    if (isClosed()) return;
    if (loaded) {
      const form = fillForm(loaded, isTranslated);
      dispatch(eventEditOptionPage.setEditOptionPage(form));
      // An option from before the translations has none yet.
      if (isTranslated && loaded.name.primary && !form.autoEnglishName) void translate(loaded.name.primary);
    }
    setIsFilled(true);
  });
  useEffect(() => {
    dispatch(eventEditOptionPage.resetEditOptionPage());
    void load().then(fill);
    return () => void dispatch(eventEditOptionPage.resetEditOptionPage());
  }, [dispatch]);

  return isFilled;
}
