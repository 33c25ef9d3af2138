import {execPromise} from '@/base/execPromise';
import {loadSurely} from '@/base/loadSurely';
import {refreshConfigSunmi} from '@/config/refreshConfig';
import {appState} from '@/device/appState';
import type {AppStateName} from '@/device/appState/types';
import {kelvraAnalytics} from '@/services/analytics/kelvraAnalytics';
import {PrinterFactory} from '@/shared/printing/printers/PrinterFactory';
import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';
import {eventPopup, PopupName} from '@/store/state/popup';
import type {AppThunk} from '@/store/types';

type Steps = {
  /** Loads what the signed-in user's home needs. */
  initMainMenu: () => AppThunk<Promise<unknown>>;
  /** Opens today's orders when new ones came while the app was away. */
  handleOpenTodayOrderPage: (state: AppStateName) => unknown;
};

const steps: Steps = {initMainMenu: () => async () => {}, handleOpenTodayOrderPage: () => {}};

/** The app hands in its part of a session's start. */
export function registerSessionSteps(next: Steps) {
  Object.assign(steps, next);
}

/** Runs once for each sign-in. Returns what ends it. */
export function onAppStart(): () => void {
  const {dispatch, getState} = getStore();
  let isOver = false;
  let refresh: ReturnType<typeof refreshConfigSunmi>;

  const start = async () => {
    // The app's start has queued it already, and it holds for every session.
    const isAppOld = getState().popup.list.includes(PopupName.newVersionUpdate);
    dispatch(eventPopup.resetPopup());
    if (isAppOld) dispatch(actionsPopup.show(PopupName.newVersionUpdate));
    const code = loadSurely(() =>
      Promise.all([
        import('@/features/orders/alerts/operations/pushToken'),
        import('@/shared/namespaces/operations/namespace'),
      ]),
    );
    await execPromise(dispatch(steps.initMainMenu()));
    const [{actionsPushToken}, {actionsNamespace}] = await code;
    if (isOver) return;
    if (getState().userSettings.value?.shouldChangePassword) dispatch(actionsPopup.show(PopupName.changePassword));
    void execPromise(dispatch(actionsPushToken.getPushToken()));
    kelvraAnalytics.trackAppStart();
    refresh = refreshConfigSunmi(PrinterFactory.hasPrinter());
    steps.handleOpenTodayOrderPage(appState.current());
    void execPromise(dispatch(actionsNamespace.getNamespace()));
  };
  void start();

  return () => {
    isOver = true;
    clearInterval(refresh);
  };
}
