import {useEffect, useEffectEvent, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {useUnmountCheck} from '@/base/useUnmountCheck';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {useAppDispatch} from '@/store/hooks';
import {eventEditOptionPage} from '../../state/editOptionPage';
import {loadOption} from './loadOption';
import {type OptionContext, toOptionForm} from './optionForm';
import {useFillEnglishName} from './useFillEnglishName';

/**
 * Fills the form when the editor opens, and resets it on unmount. Returns `context` with the newest option, or
 * undefined while the option loads.
 */
export function useInitEditOptionPage(context: OptionContext): OptionContext | undefined {
  const {option, restaurantId, isTranslated} = context;
  const dispatch = useAppDispatch();
  const isUnmounted = useUnmountCheck();
  const [translate] = useFillEnglishName();
  const [loadedContext, setLoadedContext] = useState<OptionContext>();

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
      // An option that was created before the platform translated names has no translation yet.
      if (isTranslated && loaded.name.primary && !form.autoEnglishName) void translate(loaded.name.primary);
    }
    setLoadedContext({...context, option: loaded});
  });
  useEffect(() => {
    dispatch(eventEditOptionPage.resetEditOptionPage());
    void load().then(fill);
    return () => void dispatch(eventEditOptionPage.resetEditOptionPage());
  }, [dispatch]);

  return loadedContext;
}
