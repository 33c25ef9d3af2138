import {useState} from 'react';

import {execPromise} from './execPromise';
import {useOneAtATime} from './useOneAtATime';

/**
 * Loads something at a gesture of the user, such as the next page of a list:
 * `const [load, hasFailed, isLoading] = useLazyLoad(async () => …, rows)`
 * Ignores further calls while it is loading. `hasFailed` is false again at the next call, or when `resetKey` changes.
 */
export function useLazyLoad(send: () => Promise<unknown>, resetKey?: unknown) {
  const [hasFailed, setHasFailed] = useState(false);
  const [lastKey, setLastKey] = useState(resetKey);
  if (lastKey !== resetKey) {
    setLastKey(resetKey);
    setHasFailed(false);
  }
  const [load, isLoading] = useOneAtATime(async () => {
    setHasFailed(false);
    const [, failure] = await execPromise(send());
    setHasFailed(failure !== undefined);
  });
  return [load, hasFailed, isLoading] as const;
}
