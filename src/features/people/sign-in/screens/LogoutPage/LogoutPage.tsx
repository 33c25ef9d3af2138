import {useEffect} from 'react';

import {execPromise} from '@/base/execPromise';
import {notifications} from '@/device/notifications';
import {logout} from '@/services/api/sessionEnd';
import {useAppDispatch} from '@/store/hooks';
import {WaitingPage} from '@/ui/WaitingPage';

/** Ends the session; the login screen then takes its place. */
export default function LogoutPage() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    void execPromise(notifications.setBadge(0));
    void execPromise(dispatch(logout()));
  }, [dispatch]);

  return <WaitingPage />;
}
