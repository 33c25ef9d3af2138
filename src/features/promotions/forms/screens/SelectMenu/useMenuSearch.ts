import {useEffect, useRef, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {actionsSearchMenuItems} from '@/shared/menu/operations/searchMenuItems';
import {useMenuSearchText} from '@/shared/menu/useMenuSearchText';
import {useAppDispatch} from '@/store/hooks';

const TYPING_PAUSE_MS = 500;

/** Returns the search text, and searches half a second after its last change. */
export function useMenuSearch(restaurantId: number) {
  const dispatch = useAppDispatch();
  const [text, setText, searchUnlessStale] = useMenuSearchText(searchText =>
    dispatch(actionsSearchMenuItems.getSearchMenu(restaurantId, searchText)),
  );
  const [searchedText, setSearchedText] = useState('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const change = (changed: string) => {
    setText(changed);
    clearTimeout(timer.current);
    const ownTimer = setTimeout(async () => {
      await execPromise(searchUnlessStale(changed));
      // Responses may come in a different order. Only the newest search counts.
      if (timer.current === ownTimer) setSearchedText(changed);
    }, TYPING_PAUSE_MS);
    timer.current = ownTimer;
  };
  useEffect(() => () => clearTimeout(timer.current), []);

  return {text, change, isSearching: text !== searchedText};
}
