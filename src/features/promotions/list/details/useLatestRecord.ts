import {useState} from 'react';

/**
 * Returns the newest version of the promotion on a detail page, and a setter for it. `fromParams`: the route param,
 * which an editor replaces after a save. `list`: the loaded promotions. If one of them changes, the new record counts.
 */
export function useLatestRecord<Item extends {id: unknown}>(fromParams: Item, list: readonly Item[]) {
  const fromList = list.find(({id}) => id === fromParams.id);
  const [latest, setLatest] = useState({fromParams, fromList, record: fromParams});
  if (latest.fromParams !== fromParams) setLatest({fromParams, fromList, record: fromParams});
  else if (latest.fromList !== fromList) setLatest({fromParams, fromList, record: fromList ?? latest.record});
  const setRecord = (record: Item) => setLatest(current => ({...current, record}));
  return [latest.record, setRecord] as const;
}
