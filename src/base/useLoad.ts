import {useRef, useState} from 'react';

import {execPromise} from './execPromise';

/** What a page loads, and whether it didn't come: `const [load, hasFailed] = useLoad(async () => …)`. The newest load tells. */
export function useLoad<Answer>(ask: () => Promise<Answer>) {
  const [hasFailed, setHasFailed] = useState(false);
  const newest = useRef<symbol>(undefined);

  const load = async (): Promise<Answer | undefined> => {
    const current = Symbol();
    newest.current = current;
    const [answer, failure] = await execPromise(ask());
    if (newest.current === current) setHasFailed(Boolean(failure));
    return answer;
  };
  return [load, hasFailed] as const;
}
