import {isSandbox} from '@/base/build';
import {registerDeveloperMenu} from '@/base/developerMenu';
import {fireAndForget} from '@/base/fireAndForget';
import {eventPushToken} from '@/features/orders/alerts/state/pushToken';
import {registerUserAndShopsLoad} from '@/home/loadUserAndShops';
import {registerTodayOrders} from '@/navigation/session';
import {registerErrorLogSender} from '@/services/api/errorLog';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {registerSessionEnd} from '@/services/api/sessionEnd';
import {followOtherWindows} from '@/services/api/sharedSession';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {getStore} from '@/store/current';
import {lazyWithoutPlaceholder} from '@/ui/lazyComponent';

import {actionsInitApp} from './operations/initApp';
import {handleOpenTodayOrderPage} from './todayOrders';

const DebugMenu = lazyWithoutPlaceholder(async () => ({
  default: (await import('@/devtools/menu/DebugMenu')).DebugMenu,
}));

/** Passes functions to lower layers, which can't import them. */
export function registerAppCallbacks() {
  const {initState, initMainMenu, logout} = actionsInitApp;
  registerSessionEnd({setPushToken: eventPushToken.setPushToken, initState, logout});
  const {dispatch, getState} = getStore();
  followOtherWindows({
    getSession: () => getState().apiToken,
    takeOver: tokens => void dispatch(actionsApiToken.keepSession(tokens)),
    signOut: () => fireAndForget(dispatch(logout(false))),
  });
  registerUserAndShopsLoad(initMainMenu);
  registerTodayOrders(handleOpenTodayOrderPage);
  registerErrorLogSender(async log => {
    const {captureError} = await getGraphqlSdk().captureError({in: log}, {showDefaultAlert: false});
    return captureError?.success === true;
  });
  if (isSandbox) registerDeveloperMenu(DebugMenu);
}
