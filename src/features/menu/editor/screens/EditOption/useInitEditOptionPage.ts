import {useEffect, useEffectEvent, useState} from 'react';

import type {MenuOption} from '@/shared/menu/menuRecords';
import {useAppDispatch} from '@/store/hooks';
import {eventEditOptionPage} from '../../state/editOptionPage';
import {useIsClosed} from '../../useIsClosed';
import {loadOption} from './loadOption';
import {fillForm, type OptionSubject} from './optionForm';
import {useNameTranslation} from './useNameTranslation';

/** Fills the form for as long as the editor is open, and tells when that is done. */
export function useInitEditOptionPage(subject: OptionSubject): boolean {
  const {option, isTranslated} = subject;
  const dispatch = useAppDispatch();
  const isClosed = useIsClosed();
  const [translate] = useNameTranslation();
  const [isFilled, setIsFilled] = useState(false);

  // One that doesn't come is edited as the list has it.
  const load = useEffectEvent(async () => (await dispatch(loadOption(subject))) ?? option);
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
