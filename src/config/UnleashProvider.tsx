/*
 * Passes the key from the store to the flag client, and reports failures in one way, whether the
 * key change rejects or the client emits `error`.
 */
import {memo, type PropsWithChildren, useEffect} from 'react';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {useAppSelector} from '@/store/hooks';

import {unleashClient} from './flagClient';

type Failure = Error | {type: string; code?: number; error?: unknown};

function reportFailure(failure: Failure) {
  // A failure `{type: 'x', code: 401}` becomes "x: 401". Without a code, the `error` value stands
  // there instead.
  const message = failure instanceof Error ? failure.message : `${failure.type}: ${failure.code ?? failure.error}`;
  customTrackEvent({ec: 'unleashClientFailed', ea: EVENT_ACTION.impress, ev: message});
  userLog.record('unleashError', message);
}

/**
 * Only loads the feature flags, with the key from the gateway's configuration. Loads them again when the key changes.
 */
export const UnleashProvider = memo(function UnleashProvider({children}: PropsWithChildren) {
  const key = useAppSelector(state => state.config.value?.dpqConfig.unleashProxyClientKey);

  useEffect(() => {
    // Without a key the client is left alone, until the store has one.
    if (key) unleashClient.changeUnleashKey(key).catch(reportFailure);
  }, [key]);

  useEffect(() => {
    const client = unleashClient.Context.on('error', reportFailure);
    // `off` must get the same function as `on`, or the listener would outlive the component.
    return () => void client.off('error', reportFailure);
  }, []);

  return children;
});
