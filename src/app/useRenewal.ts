import {fireAndForget} from '@/base/fireAndForget';
import {useInterval} from '@/base/useInterval';
import {useLineBack} from '@/base/useLineBack';
import {useAppDispatch} from '@/store/hooks';
import {renewRecords} from '@/store/operations/renewRecords';
import {renewUserSettings} from '@/store/operations/userSettings';
import {useOnReturn} from '@/ui/useOnReturn';

const FIVE_MINUTES = 300_000;

/**
 * Keeps what the app's rules go by as it is on the server, wherever staff are: how orders ring, who accepts them, when the
 * shops are open. A terminal stands at today's orders for weeks.
 */
export function useRenewal() {
  const dispatch = useAppDispatch();
  const renew = () => void dispatch(renewRecords());
  useInterval(renew, FIVE_MINUTES);
  useOnReturn(renew);
  // Orders that came meanwhile aren't found while the account tries things out: staff read that.
  useLineBack(() => fireAndForget(dispatch(renewUserSettings())));
}
