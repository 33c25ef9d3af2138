import {useMemo, useSyncExternalStore} from 'react';
import {getUnleashToggle, getVariantPayload, parsePayload, setUnleashContext, unleashClient} from './flagClient';
import type {FlagName} from './flagNames';

const events = ['update', 'ready', 'error', 'recovered'];

function subscribe(onChange: () => void) {
  const client = unleashClient.Context;
  // The client tells of an error first and notes it then: who reads it must wait for that.
  const changed = () => queueMicrotask(onChange);
  for (const event of events) client.on(event, changed);
  return () => {
    for (const event of events) client.off(event, changed);
  };
}

/** Reads from the flags, and draws the component again when the answer changes. It needs no provider around it. */
export function useFlags<Answer extends string | boolean | undefined>(read: () => Answer): Answer {
  return useSyncExternalStore(subscribe, read, read);
}

export const useUnleashToggle = (flag: FlagName) => useFlags(() => getUnleashToggle(flag));

/** What the flag's variant carries, if it has one. It comes from outside: check it before use. */
export function useUnleashVariant(flag: FlagName): unknown {
  const type = useFlags(() => getVariantPayload(flag)?.type);
  const value = useFlags(() => getVariantPayload(flag)?.value);
  return useMemo(
    () => (type === undefined || value === undefined ? undefined : parsePayload({type, value})),
    [type, value],
  );
}

/** Unused. */
export const useUnleashVariantName = (flag: FlagName) =>
  useFlags(() => {
    const variant = unleashClient.Context.getVariant(flag);
    return variant.enabled ? variant.name : undefined;
  });

/** Unused. */
export function useUnleashReady(): {loaded: boolean; error: unknown} {
  const client = unleashClient.Context;
  return {
    loaded: useFlags(() => client.isReady()),
    error: useSyncExternalStore(subscribe, () => client.getError()),
  };
}

/** Unused. */
export const useUnleashContext = () => ({setUnleashContext});
