import {useState} from 'react';

import {execPromise} from './execPromise';
import {useOneAtATime} from './useOneAtATime';

/**
 * Loads something at a gesture of the user, such as the next page of a list:
 * `const [load, hasFailed, isLoading] = useLazyLoad(async () => …, rows)`
 * Ignores further calls while it is loading. `hasFailed` is false again at the next call, or when `subject` changes.
 */
export function useLazyLoad(send: () => Promise<unknown>, subject?: unknown) {
  const [hasFailed, setHasFailed] = useState(false);
  const [lastSubject, setLastSubject] = useState(subject);
  if (lastSubject !== subject) {
    setLastSubject(subject);
    setHasFailed(false);
  }
  const [load, isLoading] = useOneAtATime(async () => {
    setHasFailed(false);
    const [, failure] = await execPromise(send());
    setHasFailed(failure !== undefined);
  });
  return [load, hasFailed, isLoading] as const;
}
