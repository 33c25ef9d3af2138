import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {loadSurely} from '@/base/loadSurely';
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

/** The app hands in what opens today's orders when new ones came while it was away. */
export function registerTodayOrders(open: typeof openTodayOrders) {
  openTodayOrders = open;
}

const keptPopups: PopupName[] = [PopupName.newVersionUpdate, PopupName.cancelOrder];

/** Runs once for each sign-in. Returns what ends it. */
export function onAppStart(): () => void {
  const {dispatch, getState} = getStore();
  let isOver = false;
  let refreshTimer: ReturnType<typeof refreshConfigSunmi>;

  /** On a bad line the settings come later than the home. */
  const remindOfPassword = async () => {
    await whenState(({userSettings}) => userSettings.value);
    if (isOver || !getState().userSettings.value?.shouldChangePassword) return;
    dispatch(actionsPopup.show(PopupName.changePassword));
  };

  const startSession = async () => {
    // These come once in the life of the app, which may have been without a screen until now.
    const kept = getState().popup.list.filter(name => keptPopups.includes(name));
    dispatch(eventPopup.resetPopup());
    for (const name of kept) dispatch(actionsPopup.show(name));
    const code = loadSurely(() =>
      Promise.all([
        import('@/features/orders/alerts/operations/pushToken'),
        import('@/shared/namespaces/operations/namespace'),
      ]),
    );
    const home = execPromise(dispatch(loadUserAndShops()));
    const enrolDevice = async () => {
      const [{actionsPushToken}] = await code;
      if (!isOver) await execPromise(dispatch(actionsPushToken.getPushToken()));
      // Only then it is known whether this device has the chat.
      await home;
      if (!isOver) await dispatch(actionsPushToken.tellSupportChat());
    };
    fireAndForget(enrolDevice());
    await home;
    const [, {actionsNamespace}] = await code;
    if (isOver) return;
    fireAndForget(remindOfPassword());
    if (getState().storage.backgroundNotification) fireAndForget(askAboutBattery());
    kelvraAnalytics.trackAppStart();
    refreshTimer = refreshConfigSunmi(PrinterFactory.hasPrinter());
    openTodayOrders(appState.current());
    // Not every session names its user: then the settings do.
    await whenState(selectUserId);
    if (!isOver) fireAndForget(dispatch(actionsNamespace.getNamespace()));
  };
  void startSession();

  return () => {
    isOver = true;
    clearInterval(refreshTimer);
  };
}
