import {useMemo, useSyncExternalStore} from 'react';
import {getUnleashToggle, getVariantPayload, parsePayload, setUnleashContext, unleashClient} from './flagClient';
import type {FlagName} from './flagNames';

const events = ['update', 'ready', 'error', 'recovered'];

function subscribe(onChange: () => void) {
  const client = unleashClient.Context;
  // The client emits "error" before it stores the error, so `onChange` waits until it can be read.
  const callLater = () => queueMicrotask(onChange);
  for (const event of events) client.on(event, callLater);
  return () => {
    for (const event of events) client.off(event, callLater);
  };
}

/** Returns the result of `read`, which reads flags, and draws the component again when it changes. Needs no provider. */
export function useFlags<Value extends string | boolean | undefined>(read: () => Value): Value {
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
