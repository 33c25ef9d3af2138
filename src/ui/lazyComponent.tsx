import {type ComponentType, useEffect, useState} from 'react';

import {loadLanguageTexts, useTranslationUpdates} from '@/i18n/i18n';

type PlaceholderType = ComponentType<{hasFailed: boolean; retry: () => void}>;

/** Milliseconds between a failure and the next try. */
const RETRY_PAUSE_MS = 1000;

/**
 * Returns a component whose code, and all texts, load on first use. `Placeholder` shows until then. After a failure,
 * the load is retried every second, or at once when `Placeholder` calls its prop `retry`.
 */
export function lazyComponent<Props extends object>(
  load: () => Promise<{default: ComponentType<Props>}>,
  Placeholder: PlaceholderType,
): ComponentType<Props> {
  let Loaded: ComponentType<Props> | undefined;

  return function LoadedOnFirstUse(props: Props) {
    const [state, setState] = useState<'loading' | 'failed' | 'ready'>('loading');
    const [attempt, setAttempt] = useState(0);
    useTranslationUpdates();

    useEffect(() => {
      if (Loaded) return undefined;
      let isCurrent = true;
      let retryTimer: ReturnType<typeof setTimeout>;
      const loadOrRetry = async () => {
        try {
          const [module] = await Promise.all([load(), loadLanguageTexts()]);
          Loaded = module.default;
          if (isCurrent) setState('ready');
        } catch {
          if (!isCurrent) return;
          setState('failed');
          retryTimer = setTimeout(loadOrRetry, RETRY_PAUSE_MS);
        }
      };
      void loadOrRetry();
      return () => {
        isCurrent = false;
        clearTimeout(retryTimer);
      };
    }, [attempt]);

    if (Loaded) return <Loaded {...props} />;
    const retry = () => {
      setState('loading');
      setAttempt(attempt + 1);
    };
    return <Placeholder hasFailed={state === 'failed'} retry={retry} />;
  };
}

/** Like `lazyComponent`, but draws nothing while the code loads. */
export const lazyWithoutPlaceholder = <Props extends object>(load: () => Promise<{default: ComponentType<Props>}>) =>
  lazyComponent(load, () => null);
