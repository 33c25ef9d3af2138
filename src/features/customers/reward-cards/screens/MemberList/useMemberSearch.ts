import {useEffect, useEffectEvent, useState} from 'react';

import type {CrmCardFieldsFragment} from '@/services/graphql/types.generated';
import {filterMembers} from './filterMembers';

/** A search loads more members until it has found this many: more than fit on any screen. */
const SCREENFUL = 30;

/** Searches the loaded members (`cards`), and loads more of them until the results fill the screen. */
export function useMemberSearch(cards: CrmCardFieldsFragment[], loadMore: () => void) {
  const [searchText, setSearchText] = useState('');
  const found = filterMembers(cards, searchText);
  const loadMoreForSearch = useEffectEvent(() => {
    if (searchText && found.length < SCREENFUL) loadMore();
  });
  // The list only loads more when its height changes. A page without a match doesn't change it, so the search continues
  // here.
  useEffect(() => loadMoreForSearch(), [cards, searchText]);
  return {found, searchText, setSearchText};
}
