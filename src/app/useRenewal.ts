import {useRef} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {oneAtATime} from '@/base/oneAtATime';
import {useInterval} from '@/base/useInterval';
import {useLineBack} from '@/base/useLineBack';
import {useAppDispatch} from '@/store/hooks';
import {renewBusinesses} from '@/store/operations/reloadBusiness';
import {renewUserSettings} from '@/store/operations/userSettings';
import {useOnReturn} from '@/ui/useOnReturn';

const MINUTE = 60_000;

/**
 * Keeps what the app's rules go by as it is on the server, wherever staff are: how orders ring, who accepts them, when the
 * shops are open. A terminal stands at today's orders for weeks.
 */
export function useRenewal() {
  const dispatch = useAppDispatch();
  const renewedAt = useRef(0);
  const renewShops = async () => {
    await dispatch(renewBusinesses());
    renewedAt.current = Date.now();
  };
  const renew = () => {
    // Orders that came meanwhile aren't found while the account tries things out: staff read that.
    fireAndForget(dispatch(renewUserSettings()));
    // A chain's answer is large. Phones tell of a return after each call, and a bad line is back all the time.
    const areOld = Math.abs(Date.now() - renewedAt.current) >= MINUTE;
    if (areOld) fireAndForget(oneAtATime(renewBusinesses, renewShops));
  };
  useInterval(renew, 5 * MINUTE);
  useOnReturn(renew);
  useLineBack(renew);
}
