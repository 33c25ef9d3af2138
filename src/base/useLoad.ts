import {type DependencyList, useEffect, useEffectEvent, useRef, useState} from 'react';

import {execPromise} from './execPromise';

/**
 * Loads the data of a page when it opens, and again when one of `subjects` changes:
 * `const [load, hasFailed, isLoading] = useLoad(async () => …, [shopId])`. Both flags describe the newest load only. `load`
 * loads again, and returns the same promise as `send`, which may fail.
 */
export function useLoad<Result>(send: () => Promise<Result>, subjects: DependencyList = []) {
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  const newest = useRef<symbol>(undefined);

  const load = (): Promise<Result> => {
    const current = Symbol();
    newest.current = current;
    setState('loading');
    const response = send();
    void execPromise(response).then(([, failure]) => {
      if (newest.current === current) setState(failure ? 'failed' : 'loaded');
    });
    return response;
  };
  const loadLatest = useEffectEvent(load);
  // oxlint-disable-next-line react-hooks/exhaustive-deps, react/set-state-in-effect -- the caller names the dependencies, and the page shows its spinner again
  useEffect(() => void loadLatest(), subjects);
  return [load, state === 'failed', state === 'loading'] as const;
}
