import {type DependencyList, useEffect, useEffectEvent, useRef, useState} from 'react';

import {execPromise} from './execPromise';

/**
 * Loads the data of a page when it opens, and again when one of `deps` changes:
 * `const [load, hasFailed, isLoading] = useLoad(async () => …, [shopId])`
 * Both flags describe the newest load. The hook itself shows no error popup, but REST requests show one by default.
 * `load` loads again. It returns the promise of `send`, so it fails if `send` fails.
 */
export function useLoad<Result>(send: () => Promise<Result>, deps: DependencyList = []) {
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  const newest = useRef<symbol>(undefined);

  const load = (): Promise<Result> => {
    const current = Symbol();
    newest.current = current;
    setState('loading');
    const response = send();
    // This also handles a failure that nobody awaits.
    void execPromise(response).then(([, failure]) => {
      if (newest.current === current) setState(failure ? 'failed' : 'loaded');
    });
    return response;
  };
  const loadLatest = useEffectEvent(load);
  // oxlint-disable-next-line react-hooks/exhaustive-deps, react/set-state-in-effect -- the caller passes the dependencies
  useEffect(() => void loadLatest(), deps);
  return [load, state === 'failed', state === 'loading'] as const;
}
