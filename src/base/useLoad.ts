import {type DependencyList, useEffect, useEffectEvent, useRef, useState} from 'react';

import {execPromise} from './execPromise';

/**
 * What a page loads when it opens, and anew when one of `subjects` changes:
 * `const [load, hasFailed, isLoading] = useLoad(async () => …, [shopId])`. The newest load tells. `load` gives what `ask`
 * gives: whoever waits for it learns of a failure, too.
 */
export function useLoad<Answer>(ask: () => Promise<Answer>, subjects: DependencyList = []) {
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  const newest = useRef<symbol>(undefined);

  const load = (): Promise<Answer> => {
    const current = Symbol();
    newest.current = current;
    setState('loading');
    const answer = ask();
    void execPromise(answer).then(([, failure]) => {
      if (newest.current === current) setState(failure ? 'failed' : 'loaded');
    });
    return answer;
  };
  const open = useEffectEvent(load);
  // oxlint-disable-next-line react-hooks/exhaustive-deps, react/set-state-in-effect -- the page names them, and waits again
  useEffect(() => void open(), subjects);
  return [load, state === 'failed', state === 'loading'] as const;
}
