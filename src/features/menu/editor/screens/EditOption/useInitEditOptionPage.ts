import {useEffect, useEffectEvent, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {useAppDispatch} from '@/store/hooks';
import {eventEditOptionPage} from '../../state/editOptionPage';
import {useIsUnmounted} from '../../useIsUnmounted';
import {loadOption} from './loadOption';
import {type OptionSubject, toOptionForm} from './optionForm';
import {useFillEnglishName} from './useFillEnglishName';

/**
 * Fills the form when the editor opens, and resets it on unmount. Returns `subject` with the loaded option, and
 * undefined before.
 */
export function useInitEditOptionPage(subject: OptionSubject): OptionSubject | undefined {
  const {option, restaurantId, isTranslated} = subject;
  const dispatch = useAppDispatch();
  const isUnmounted = useIsUnmounted();
  const [translate] = useFillEnglishName();
  const [filled, setFilled] = useState<OptionSubject>();

  const load = useEffectEvent(async () => {
    if (!option) return undefined;
    // If the option fails to load, staff edit it as it is in the list.
    const [loaded = option] = await execPromise(dispatch(loadOption(option.id, restaurantId)));
    return loaded;
  });
  const fill = useEffectEvent((loaded?: MenuOption) => {
    if (isUnmounted()) return;
    if (loaded) {
      const form = toOptionForm(loaded, isTranslated);
      dispatch(eventEditOptionPage.setEditOptionPage(form));
      // Options that are older than the translations have none yet.
      if (isTranslated && loaded.name.primary && !form.autoEnglishName) void translate(loaded.name.primary);
    }
    setFilled({...subject, option: loaded});
  });
  useEffect(() => {
    dispatch(eventEditOptionPage.resetEditOptionPage());
    void load().then(fill);
    return () => void dispatch(eventEditOptionPage.resetEditOptionPage());
  }, [dispatch]);

  return filled;
}
