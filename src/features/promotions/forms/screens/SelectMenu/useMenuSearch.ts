import {useEffect, useRef, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {actionsSearchMenuItems} from '@/shared/menu/operations/searchMenuItems';
import {useMenuSearchText} from '@/shared/menu/useMenuSearchText';
import {useAppDispatch} from '@/store/hooks';

const TYPING_PAUSE = 500;

/** The search text, and the search that follows half a second after its last change. */
export function useMenuSearch(restaurantId: number) {
  const dispatch = useAppDispatch();
  const [text, setText, find] = useMenuSearchText(wanted =>
    dispatch(actionsSearchMenuItems.getSearchMenu(restaurantId, wanted)),
  );
  const [answered, setAnswered] = useState('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const change = (changed: string) => {
    setText(changed);
    clearTimeout(timer.current);
    const own = setTimeout(async () => {
      await execPromise(find(changed));
      // Answers overtake each other.
      if (timer.current === own) setAnswered(changed);
    }, TYPING_PAUSE);
    timer.current = own;
  };
  useEffect(() => () => clearTimeout(timer.current), []);

  return {text, change, isSearching: text !== answered};
}
