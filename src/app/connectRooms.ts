/*
 * Registers functions of the app's start with modules that get them by a call instead of an
 * import. Through these, the session code can restart the app or sign out, and the home can load
 * the main menu. The error log and the developer menu are connected in the same way.
 */
import {isSandbox} from '@/base/build';
import {registerDeveloperMenu} from '@/base/developerMenu';
import {eventPushToken} from '@/features/orders/alerts/state/pushToken';
import {registerMainMenuLoad} from '@/home/loadMainMenu';
import {registerTodayOrders} from '@/navigation/session';
import {registerErrorLogSender} from '@/services/api/errorLog';
import {registerSessionEnd} from '@/services/api/sessionEnd';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {later} from '@/ui/onFirstUse';

import {actionsInitApp} from './operations/initApp';
import {handleOpenTodayOrderPage} from './todayOrders';

/**
 * `later` gets a `default` export, which the module lacks, so its named one is wrapped.
 */
const DebugMenu = later(async () => ({default: (await import('@/devtools/menu/DebugMenu')).DebugMenu}));

/** Hands the rooms below what they need of this one and of each other. */
export function connectRooms() {
  const {initState, initMainMenu, logout} = actionsInitApp;
  registerSessionEnd({setPushToken: eventPushToken.setPushToken, initState, logout});
  registerMainMenuLoad(initMainMenu);
  registerTodayOrders(handleOpenTodayOrderPage);
  // Only an explicit `success: true` counts as sent; a missing answer gives false.
  registerErrorLogSender(async log => {
    const {captureError} = await getGraphqlSdk().captureError({in: log}, {showDefaultAlert: false});
    return captureError?.success === true;
  });
  if (isSandbox) registerDeveloperMenu(DebugMenu);
}
