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

let openOrdersIfNew: (state: AppStateName) => unknown = () => {};

/** Sets the function that opens today's orders if new ones came while the app was in the background. */
export function registerTodayOrders(open: typeof openOrdersIfNew) {
  openOrdersIfNew = open;
}

/** Popups that a new session must not clear, since the app queues them only once. */
const keptPopups: PopupName[] = [PopupName.newVersionUpdate, PopupName.cancelOrder];

function clearPopups() {
  const {dispatch, getState} = getStore();
  const kept = getState().popup.list.filter(name => keptPopups.includes(name));
  dispatch(eventPopup.resetPopup());
  for (const name of kept) dispatch(actionsPopup.show(name));
}

const loadModules = () =>
  loadWithRetries(() =>
    Promise.all([
      import('@/features/orders/alerts/operations/pushToken'),
      import('@/shared/namespaces/operations/namespace'),
    ]),
  );

/**
 * Loads what a signed-in user needs, and registers the device for push messages. Called after each sign-in, and when
 * the app opens with a session. Returns the cleanup for the sign-out.
 */
export function onAppStart(): () => void {
  const {dispatch, getState} = getStore();
  let hasEnded = false;
  let configTimer: ReturnType<typeof refreshConfigSunmi>;

  clearPopups();
  const modules = loadModules();
  const homeLoad = execPromise(dispatch(loadUserAndShops()));

  const registerDevice = async () => {
    const [{actionsPushToken}] = await modules;
    if (!hasEnded) await execPromise(dispatch(actionsPushToken.getPushToken()));
    // Whether this device has the chat is known only once the home has loaded.
    await homeLoad;
    if (!hasEnded) await dispatch(actionsPushToken.tellSupportChat());
  };

  /** Shows a popup if the user should change the password. */
  const remindOfPassword = async () => {
    // The settings may load later than the home.
    await whenState(({userSettings}) => userSettings.value);
    if (hasEnded || !getState().userSettings.value?.shouldChangePassword) return;
    dispatch(actionsPopup.show(PopupName.changePassword));
  };

  const continueAfterHomeLoad = async () => {
    await homeLoad;
    const [, {actionsNamespace}] = await modules;
    if (hasEnded) return;
    fireAndForget(remindOfPassword());
    if (getState().storage.backgroundNotification) fireAndForget(askAboutBattery());
    kelvraAnalytics.trackAppStart();
    // Only terminals get a timer.
    configTimer = refreshConfigSunmi(PrinterFactory.hasPrinter());
    openOrdersIfNew(appState.current());
    // Some sessions don't contain the user's id. Then wait for the settings, which do.
    await whenState(selectUserId);
    if (!hasEnded) fireAndForget(dispatch(actionsNamespace.getNamespace()));
  };

  fireAndForget(registerDevice());
  void continueAfterHomeLoad();

  return () => {
    hasEnded = true;
    clearInterval(configTimer);
  };
}
