import {useRef} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {runUnlessRunning} from '@/base/runUnlessRunning';
import {useInterval} from '@/base/useInterval';
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch} from '@/store/hooks';
import {renewBusinesses} from '@/store/operations/reloadBusiness';
import {renewUserSettings} from '@/store/operations/userSettings';
import {useOnAppForeground} from '@/ui/useOnAppForeground';

const MINUTE = 60_000;

/**
 * Keeps what the app's rules go by as it is on the server, wherever staff are: how orders ring, who accepts them, when the
 * shops are open. A terminal stands at today's orders for weeks.
 */
export function useRenewal() {
  const dispatch = useAppDispatch();
  const shopsRequestedAt = useRef(0);
  const areShopsOutdated = useRef(false);
  const renewShops = async () => {
    areShopsOutdated.current = true;
    await dispatch(renewBusinesses());
    areShopsOutdated.current = false;
  };
  const requestShops = () => fireAndForget(runUnlessRunning(renewBusinesses, renewShops));
  const renew = () => {
    // Orders that came meanwhile aren't found while the account tries things out: staff read that.
    fireAndForget(dispatch(renewUserSettings()));
    // The owner may have given the user another role, or a shop, and says "try now".
    fireAndForget(dispatch(actionsNamespace.renewPermissions()));
    // A chain's answer is large. Phones tell of a return after each call, and a bad line is back all the time.
    if (Math.abs(Date.now() - shopsRequestedAt.current) < MINUTE) return;
    shopsRequestedAt.current = Date.now();
    requestShops();
  };
  useInterval(renew, 5 * MINUTE);
  // This doesn't count as asked for: after an outage they are wanted as soon as the line is back.
  useInterval(() => areShopsOutdated.current && requestShops(), MINUTE);
  useOnAppForeground(renew);
  useRetryOnReconnect(renew);
}
