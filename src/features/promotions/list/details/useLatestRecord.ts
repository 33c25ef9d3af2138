import {useState} from 'react';

/**
 * The record that a screen was opened with, and changes. One that an editor brings back takes its place, and so does the
 * listed one when that is loaded anew: an editor that is opened from here has to begin with what is there by now.
 */
export function useLatestRecord<Item extends {id: unknown}>(brought: Item, list: readonly Item[]) {
  const listed = list.find(({id}) => id === brought.id);
  const [held, setHeld] = useState({brought, listed, record: brought});
  if (held.brought !== brought) setHeld({brought, listed, record: brought});
  else if (held.listed !== listed) setHeld({brought, listed, record: listed ?? held.record});
  return [held.record, (record: Item) => setHeld(current => ({...current, record}))] as const;
}
