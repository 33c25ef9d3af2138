import {useState} from 'react';

/**
 * Returns the record of the promotion on a detail page, and a setter for it. The last change wins: a call of the
 * setter, a new route param `fromParams` (after a save in the editor), or a new record in `list`.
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
