import {useState} from 'react';

import {useAppSelector} from '@/store/hooks';
import type {Announcement} from '../../state/announcement';

const none: Announcement[] = [];

/**
 * Returns the announcements of the inbox, but none until the categories above them are loaded. Otherwise the categories
 * would push the rows down.
 */
export function useSteadyRows(): Announcement[] {
  const {items, category: categories, isFetching} = useAppSelector(state => state.announcement.value);
  const [wereShown, setWereShown] = useState(false);
  // If nothing loads any more, no categories will come.
  const areCategoriesDone = categories.length > 0 || !isFetching;
  // Once shown, the rows stay during a reload.
  const areShown = items.length > 0 && (wereShown || areCategoriesDone);
  if (areShown !== wereShown) setWereShown(areShown);
  return areShown ? items : none;
}
