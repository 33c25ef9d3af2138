import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {loadWithRetries} from '@/base/loadWithRetries';
import {refreshConfigSunmi} from '@/config/refreshConfig';
import {appState} from '@/device/appState';
import type {AppStateName} from '@/device/appState/types';
import {loadUserAndShops} from '@/home/loadUserAndShops';
import {kelvraAnalytics} from '@/services/analytics/kelvraAnalytics';
import {askAboutBattery} from '@/shared/alerts/backgroundNotices';
import {PrinterFactory} from '@/shared/printing/printers/PrinterFactory';
import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';
import {selectUserId} from '@/store/selectUserId';
import {eventPopup, PopupName} from '@/store/state/popup';
import {whenState} from '@/store/whenState';

let openTodayOrders: (state: AppStateName) => unknown = () => {};

/** Sets the function that opens today's orders if new ones came while the app was in the background. */
export function registerTodayOrders(open: typeof openTodayOrders) {
  openTodayOrders = open;
}

/**
 * Popups that stay in the queue when a new session clears it. The app queues them only once, maybe before it had a
 * screen.
 */
const keptPopups: PopupName[] = [PopupName.newVersionUpdate, PopupName.cancelOrder];

/**
 * Loads what a signed-in user needs, and registers the device for push messages. Called after each sign-in, and when
 * the app opens with a session. Returns the cleanup for the sign-out.
 */
export function onAppStart(): () => void {
  const {dispatch, getState} = getStore();
  let isOver = false;
  let refreshTimer: ReturnType<typeof refreshConfigSunmi>;

  /**
   * Waits for the user's settings, which may load later than the home. They say whether the user should change the
   * password: then shows a popup.
   */
  const remindOfPassword = async () => {
    await whenState(({userSettings}) => userSettings.value);
    if (isOver || !getState().userSettings.value?.shouldChangePassword) return;
    dispatch(actionsPopup.show(PopupName.changePassword));
  };

  const startSession = async () => {
    const kept = getState().popup.list.filter(name => keptPopups.includes(name));
    dispatch(eventPopup.resetPopup());
    for (const name of kept) dispatch(actionsPopup.show(name));
    const modules = loadWithRetries(() =>
      Promise.all([
        import('@/features/orders/alerts/operations/pushToken'),
        import('@/shared/namespaces/operations/namespace'),
      ]),
    );
    const homeLoad = execPromise(dispatch(loadUserAndShops()));
    const enrolDevice = async () => {
      const [{actionsPushToken}] = await modules;
      if (!isOver) await execPromise(dispatch(actionsPushToken.getPushToken()));
      // Whether this device has the chat is known only once the home has loaded.
      await homeLoad;
      if (!isOver) await dispatch(actionsPushToken.tellSupportChat());
    };
    fireAndForget(enrolDevice());
    await homeLoad;
    const [, {actionsNamespace}] = await modules;
    if (isOver) return;
    fireAndForget(remindOfPassword());
    if (getState().storage.backgroundNotification) fireAndForget(askAboutBattery());
    kelvraAnalytics.trackAppStart();
    refreshTimer = refreshConfigSunmi(PrinterFactory.hasPrinter());
    openTodayOrders(appState.current());
    // Some sessions don't contain the user's id. Then wait for the settings, which do.
    await whenState(selectUserId);
    if (!isOver) fireAndForget(dispatch(actionsNamespace.getNamespace()));
  };
  void startSession();

  return () => {
    isOver = true;
    clearInterval(refreshTimer);
  };
}
