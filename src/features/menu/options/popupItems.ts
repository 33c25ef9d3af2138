import {useState} from 'react';

/** With more items or options than this, a dialog only shows their number, or a general text. */
export const MAX_LISTED = 5;

const noItems: never[] = [];

/** Keeps the items of a dialog when they become undefined, since the dialog still shows them while it fades out. */
export function useLastItems<Item>(items: Item[] | undefined): Item[] {
  const [lastItems, setLastItems] = useState(items ?? noItems);
  if (items && items !== lastItems) setLastItems(items);
  return lastItems;
}
