import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useState} from 'react';

import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {eventSearchMenuItems} from './state/searchMenuItems';

const {resetSearchMenuItems, setSearch} = eventSearchMenuItems;

/**
 * What a page searches the menu for, what changes it, and the search for it, which leaves that of a page above alone. The
 * store has the results of one search: where another page has searched meanwhile, or another shop was managed, those for
 * this text are asked for again when staff come back.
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

  const isTextInStore = (searched: string) => getStore().getState().searchMenuItems.search === searched;
  const restoreSearch = useEffectEvent(() => {
    if (isTextInStore(text)) return;
    dispatch(resetSearchMenuItems());
    dispatch(setSearch(text));
    if (text) void search(text);
  });
  useEffect(() => {
    if (isFocused) restoreSearch();
  }, [isFocused, managedId]);

  const changeText = (typed: string) => {
    setText(typed);
    dispatch(setSearch(typed));
  };
  const searchUnlessStale = async (searched: string) => {
    if (isTextInStore(searched)) await search(searched);
  };
  return [text, changeText, searchUnlessStale] as const;
}
