import {useState} from 'react';

import {execPromise} from './execPromise';
import {useOneAtATime} from './useOneAtATime';

/**
 * What staff load by a gesture, such as the next page of a list: `const [load, hasFailed, isLoading] = useAsked(async () =>
 * …, rows)`, one load at a time. A failure counts until the next try, and for the `subject` that was there when it was asked.
 */
export function useAsked(ask: () => Promise<unknown>, subject?: unknown) {
  const [known, setKnown] = useState<{subject: unknown; hasFailed?: boolean}>({subject});
  if (known.subject !== subject) setKnown({subject});
  const [load, isLoading] = useOneAtATime(async () => {
    setKnown({subject});
    const [, failure] = await execPromise(ask());
    if (failure !== undefined) setKnown(now => (now.subject === subject ? {subject, hasFailed: true} : now));
  });
  return [load, known.hasFailed === true, isLoading] as const;
}
