import {eventPushToken} from '@/features/orders/alerts/state/pushToken';
import {registerSessionSteps} from '@/navigation/session';
import {registerErrorLogSender} from '@/services/api/errorLog';
import {registerSessionEnd} from '@/services/api/sessionEnd';
import {getGraphqlSdk} from '@/services/graphql/sdk';

import {actionsInitApp} from './operations/initApp';
import {handleOpenTodayOrderPage} from './todayOrders';

/** Hands the rooms below what they need of this one and of each other. */
export function connectRooms() {
  const {initState, initMainMenu, logout} = actionsInitApp;
  registerSessionEnd({setPushToken: eventPushToken.setPushToken, initState, logout});
  registerSessionSteps({initMainMenu, handleOpenTodayOrderPage});
  registerErrorLogSender(async log => {
    const {captureError} = await getGraphqlSdk().captureError({in: log}, {showDefaultAlert: false});
    return captureError?.success === true;
  });
}
