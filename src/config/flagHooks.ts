import {useMemo, useSyncExternalStore} from 'react';
import {getUnleashToggle, getVariantPayload, parsePayload, setUnleashContext, unleashClient} from './flagClient';
import type {FlagName} from './flagNames';

const events = ['update', 'ready', 'error', 'recovered'];

function subscribe(onChange: () => void) {
  const client = unleashClient.Context;
  // The client emits "error" a moment before `getError` returns the error.
  const callLater = () => queueMicrotask(onChange);
  for (const event of events) client.on(event, callLater);
  return () => {
    for (const event of events) client.off(event, callLater);
  };
}

/** Returns a value that `read` takes from flags, and draws the component again when it changes. */
export function useFlags<Value extends string | boolean | undefined>(read: () => Value): Value {
  return useSyncExternalStore(subscribe, read, read);
}

export const useUnleashToggle = (flag: FlagName) => useFlags(() => getUnleashToggle(flag));

/** The value comes from the platform: check its type. */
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
