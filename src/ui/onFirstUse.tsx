import {type ComponentType, useEffect, useState} from 'react';

import {loadSurely} from '@/base/loadSurely';
import {allTexts} from '@/i18n/i18n';

type Waiting = ComponentType<{hasFailed: boolean; retry: () => void}>;

/** A component whose code loads when it is first shown, with all texts, and again on request when that failed. */
export function onFirstUse<Props extends object>(
  load: () => Promise<{default: ComponentType<Props>}>,
  Waiting: Waiting,
): ComponentType<Props> {
  let Loaded: ComponentType<Props> | undefined;

  return function LoadedOnFirstUse(props: Props) {
    const [state, setState] = useState<'loading' | 'failed' | 'ready'>('loading');

    useEffect(() => {
      if (Loaded || state !== 'loading') return;
      let isCurrent = true;
      Promise.all([load(), allTexts()]).then(
        ([module]) => {
          Loaded = module.default;
          if (isCurrent) setState('ready');
        },
        () => isCurrent && setState('failed'),
      );
      return () => {
        isCurrent = false;
      };
    }, [state]);

    if (Loaded) return <Loaded {...props} />;
    return <Waiting hasFailed={state === 'failed'} retry={() => setState('loading')} />;
  };
}

/** The same for what a page does without until it comes: a browser that is offline goes on asking for it. */
export const later = <Props extends object>(load: () => Promise<{default: ComponentType<Props>}>) =>
  onFirstUse(
    () => loadSurely(load),
    () => null,
  );
