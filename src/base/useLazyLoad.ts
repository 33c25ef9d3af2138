import {useState} from 'react';

import {execPromise} from './execPromise';
import {useOneAtATime} from './useOneAtATime';

/**
 * What staff load by a gesture, such as the next page of a list: `const [load, hasFailed, isLoading] = useLazyLoad(async () =>
 * …, rows)`, one load at a time. A failure counts until the next try, or until `subject` is another one.
 */
export function useLazyLoad(ask: () => Promise<unknown>, subject?: unknown) {
  const [hasFailed, setHasFailed] = useState(false);
  const [known, setKnown] = useState(subject);
  if (known !== subject) {
    setKnown(subject);
    setHasFailed(false);
  }
  const [load, isLoading] = useOneAtATime(async () => {
    setHasFailed(false);
    const [, failure] = await execPromise(ask());
    setHasFailed(failure !== undefined);
  });
  return [load, hasFailed, isLoading] as const;
}
