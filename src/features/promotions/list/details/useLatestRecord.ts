import {useState} from 'react';

/**
 * Returns the newest record of the promotion on a detail page, and a setter for it. New records come from the route
 * param `fromParams`, which the editor replaces after a save, and from `list`, which has all loaded promotions.
 */
export function useLatestRecord<Item extends {id: unknown}>(fromParams: Item, list: readonly Item[]) {
  const fromList = list.find(({id}) => id === fromParams.id);
  const [latest, setLatest] = useState({fromParams, fromList, record: fromParams});
  const haveParamsChanged = latest.fromParams !== fromParams;
  const hasListChanged = latest.fromList !== fromList;
  if (haveParamsChanged) setLatest({fromParams, fromList, record: fromParams});
  else if (hasListChanged) setLatest({fromParams, fromList, record: fromList ?? latest.record});
  const setRecord = (record: Item) => setLatest(current => ({...current, record}));
  return [latest.record, setRecord] as const;
}
