import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useState} from 'react';

import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {eventSearchMenuItems} from './state/searchMenuItems';

const {resetSearchMenuItems, setSearch} = eventSearchMenuItems;

/**
 * Returns the search text of a page, a setter, and a function that searches unless the store holds another text. The
 * store has the results of one search only. If another page has replaced them, this page searches again when it gets
 * the focus.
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
  const searchAgainIfReplaced = useEffectEvent(() => {
    if (isTextInStore(text)) return;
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
    if (isTextInStore(searched)) await search(searched);
  };
  return [text, changeText, searchUnlessStale] as const;
}
