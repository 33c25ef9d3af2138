import {useState} from 'react';

/**
 * The record that a screen was opened with, and changes. One that an editor brings back takes its place, and so does the
 * listed one when that is loaded anew: an editor that is opened from here has to begin with what is there by now.
 */
export function useLatestRecord<Item extends {id: unknown}>(fromParams: Item, list: readonly Item[]) {
  const fromList = list.find(({id}) => id === fromParams.id);
  const [latest, setLatest] = useState({fromParams, fromList, record: fromParams});
  if (latest.fromParams !== fromParams) setLatest({fromParams, fromList, record: fromParams});
  else if (latest.fromList !== fromList) setLatest({fromParams, fromList, record: fromList ?? latest.record});
  const setRecord = (record: Item) => setLatest(current => ({...current, record}));
  return [latest.record, setRecord] as const;
}
