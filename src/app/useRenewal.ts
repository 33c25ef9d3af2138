import {useRef} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {runUnlessRunning} from '@/base/runUnlessRunning';
import {useInterval} from '@/base/useInterval';
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch} from '@/store/hooks';
import {renewBusinesses} from '@/store/operations/renewBusinesses';
import {renewUserSettings} from '@/store/operations/userSettings';
import {useOnAppForeground} from '@/ui/useOnAppForeground';

const MINUTE = 60_000;

/**
 * Refetches the shops and the user's settings and rights, whatever screen is open, since a terminal shows today's
 * orders for weeks. These data decide how orders ring, who accepts them, and when the shops are open.
 */
export function useRenewal() {
  const dispatch = useAppDispatch();
  const shopsRequestedAt = useRef(0);
  const areShopsOutdated = useRef(false);
  const renewShops = () =>
    fireAndForget(
      runUnlessRunning(renewBusinesses, async () => {
        areShopsOutdated.current = true;
        await dispatch(renewBusinesses());
        areShopsOutdated.current = false;
      }),
    );
  const renew = () => {
    // Another device may have turned on the test mode, in which no real orders show. Staff then see a notice.
    fireAndForget(dispatch(renewUserSettings()));
    // The owner may have just given the user another role or shop.
    fireAndForget(dispatch(actionsNamespace.reloadPermissionsSilently()));
    // A chain has many shops, so request them at most once a minute. Staff return after each phone call, and a bad
    // network reconnects all the time. `Math.abs`: the clock may be set back.
    const hasJustRequestedShops = Math.abs(Date.now() - shopsRequestedAt.current) < MINUTE;
    if (hasJustRequestedShops) return;
    shopsRequestedAt.current = Date.now();
    renewShops();
  };
  useInterval(renew, 5 * MINUTE);
  // Repeats a failed request for the shops every minute. A repeat doesn't count as a request in `renew`, so a reconnect
  // requests the shops at once.
  useInterval(() => areShopsOutdated.current && renewShops(), MINUTE);
  useOnAppForeground(renew);
  useRetryOnReconnect(renew);
}
