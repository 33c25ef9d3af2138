import {useEffect, useRef, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {actionsSearchMenuItems} from '@/shared/menu/operations/searchMenuItems';
import {eventSearchMenuItems} from '@/shared/menu/state/searchMenuItems';
import {useAppDispatch, useAppSelector} from '@/store/hooks';

const TYPING_PAUSE = 500;

/** The search text, and the search that follows half a second after its last change. */
export function useMenuSearch(restaurantId: number) {
  const dispatch = useAppDispatch();
  const text = useAppSelector(({searchMenuItems}) => searchMenuItems.search);
  const [answered, setAnswered] = useState('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const change = (changed: string) => {
    dispatch(eventSearchMenuItems.setSearch(changed));
    clearTimeout(timer.current);
    const own = setTimeout(async () => {
      await execPromise(dispatch(actionsSearchMenuItems.getSearchMenu(restaurantId, changed)));
      // Answers overtake each other.
      if (timer.current === own) setAnswered(changed);
    }, TYPING_PAUSE);
    timer.current = own;
  };
  useEffect(() => {
    dispatch(eventSearchMenuItems.resetSearchMenuItems());
    return () => {
      clearTimeout(timer.current);
      dispatch(eventSearchMenuItems.resetSearchMenuItems());
    };
  }, [dispatch]);

  return {text, change, isSearching: text !== answered};
}
