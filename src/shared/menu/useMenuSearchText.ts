import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useState} from 'react';

import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {eventSearchMenuItems} from './state/searchMenuItems';

const {resetSearchMenuItems, setSearch} = eventSearchMenuItems;

/**
 * Returns the search text of a page, a setter, and a function that searches for a text. This function does nothing if
 * the user has typed another text since.
 *
 * The store has room for one search. If another page or another shop has replaced this page's search, the page searches
 * again as soon as it has the focus.
 */
export function useMenuSearchText(search: (text: string) => Promise<unknown>) {
  const dispatch = useAppDispatch();
  const [text, setText] = useState('');
  const isFocused = useIsFocused();
  const managedId = useAppSelector(({restaurant}) => restaurant.value?.id);

  useEffect(() => {
    dispatch(resetSearchMenuItems());
    return () => void dispatch(resetSearchMenuItems());
  }, [dispatch]);

  // The text in the store tells whose search the store holds.
  const isCurrentSearch = (searched: string) => getStore().getState().searchMenuItems.search === searched;
  const searchAgainIfReplaced = useEffectEvent(() => {
    if (isCurrentSearch(text)) return;
    dispatch(resetSearchMenuItems());
    dispatch(setSearch(text));
    if (text) void search(text);
  });
  useEffect(() => {
    if (isFocused) searchAgainIfReplaced();
  }, [isFocused, managedId]);

  const changeText = (typed: string) => {
    setText(typed);
    dispatch(setSearch(typed));
  };
  const searchUnlessStale = async (searched: string) => {
    if (isCurrentSearch(searched)) await search(searched);
  };
  return [text, changeText, searchUnlessStale] as const;
}
