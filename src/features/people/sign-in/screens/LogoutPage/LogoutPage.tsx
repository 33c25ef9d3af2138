import {useEffect} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {notifications} from '@/device/notifications';
import {logout} from '@/services/api/sessionEnd';
import {useAppDispatch} from '@/store/hooks';
import {WaitingPage} from '@/ui/WaitingPage';

/** Signs the user out. The login screen then replaces this one. */
export default function LogoutPage() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    fireAndForget(notifications.setBadge(0));
    fireAndForget(dispatch(logout()));
  }, [dispatch]);

  return <WaitingPage />;
}
