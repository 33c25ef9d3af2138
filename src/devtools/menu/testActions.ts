/*
 * Gives the debug menu its actions, from sample notifications and deliberate crashes to failing
 * requests and views of stored state. Calling an entry performs nothing lasting by itself where it
 * returns a thunk: the work starts once that thunk is dispatched, and the state is read at that
 * moment, not when the menu is built. Promises that the menu doesn't wait for are handed to
 * `fireAndForget` or get their own `catch`. Results are shown through the same alerts, toasts and
 * failure popups as in the rest of the app.
 */
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {showFailure} from '@/base/showFailure';
import {actionsRemoteConfig} from '@/config/operations/remoteConfig';
import {crashReports} from '@/device/crashReports';
import {errorReporting} from '@/device/errorReporting';
import {mobileAds} from '@/device/mobileAds';
import {storage} from '@/device/storage';
import {showSystemAlert} from '@/device/systemAlert';
import {actionsAcknowledgeNotification} from '@/features/orders/alerts/operations/acknowledgeNotification';
import {t} from '@/i18n/i18n';
import {errorMessage} from '@/services/api/errorMessage';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {eventApiToken} from '@/services/api/state/apiToken';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {actionsAdsStatus} from '@/shared/finance/operations/adsStatus';
import {PRINTED_ORDERS_STORAGE_KEY} from '@/shared/printing/printedOrders';
import {actionsAlert} from '@/store/operations/alert';
import {actionsStorage} from '@/store/operations/storage';
import {eventAppReady} from '@/store/state/appReady';
import type {AppThunk, RootState} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';

import {printTestPage} from './testPrint';

/**
 * Without an open restaurant the id is -1, so that the sample notifications still carry a number.
 */
const shopIdOf = ({restaurant}: RootState) => restaurant.value?.id ?? -1;

/**
 * The crash is bound to the confirm button alone. The cancel button has no handler, so choosing it
 * runs nothing here.
 */
function confirmCrash(label: string, crash: () => void) {
  showSystemAlert(t('common.confirm'), label, [
    {text: t('common.cancel')},
    {text: t('common.confirm'), onPress: crash},
  ]);
}

/**
 * Actions of the debug menu, in its order. `addOrder`, `cancelOrder` and `manualOpen` only show notifications. The
 * names with "on" are no event handlers: each one runs the test.
 */
export const testActions = {
  // The notification is stored first and shown second, so that its data is already there when the
  // flag turns on. The other two samples keep the same order.
  addOrder: (): AppThunk => (dispatch, getState) => {
    // Without a restaurant or its settings, auto-accept counts as off.
    const isAutoAccept = getState().restaurant.value?.businessSetting?.autoAccept ?? false;
    dispatch(
      actionsNotification.addLocalNotification({
        text: 'Test',
        data: {isAutoAccept, restaurantId: shopIdOf(getState())},
      }),
    );
    dispatch(actionsNotification.setShowNotification(true));
  },

  cancelOrder: (): AppThunk => (dispatch, getState) => {
    dispatch(actionsNotification.addCancelNotification({text: 'Test', data: {restaurantId: shopIdOf(getState())}}));
    dispatch(actionsNotification.setShowCancelNotification(true));
  },

  manualOpen: (): AppThunk => dispatch => {
    dispatch(actionsNotification.addManualOpenNotification({text: 'test test'}));
    dispatch(actionsNotification.setShowManualOpenNotification(true));
  },

  updateApp: (): AppThunk => dispatch => void dispatch(eventAppReady.setUpdateAppToast(true)),

  print: (): AppThunk => () => fireAndForget(printTestPage()),

  // Both ask for a confirmation, then crash the app.
  onCrashlyticsConfirm: (): AppThunk => () => confirmCrash('CRASH TEST CRASHLYTICS', crashReports.crash),

  onSentryCrashConfirm: (): AppThunk => () => confirmCrash('CRASH TEST SENTRY', errorReporting.crash),

  // An infinite minimum makes any finite remaining lifetime too short, for example 3600 <
  // Infinity.
  onRefreshToken: (): AppThunk => dispatch =>
    // Refresh the token however many seconds it has left.
    fireAndForget(dispatch(actionsApiToken.getAndCheckUpdateRefreshToken({minSeconds: Number.POSITIVE_INFINITY}))),

  onForceRemoteConfig: () => actionsRemoteConfig.forceRemoteConfig(),

  onAcknowledge: (): AppThunk => dispatch => {
    dispatch(actionsAcknowledgeNotification.acknowledgeTest()).catch(errorMessage);
  },

  // Failed queries show no error popup by themselves.
  onCallGqlWithError: (): AppThunk => dispatch => {
    // NaN becomes null in the request, which is invalid.
    dispatch(actionsAdsStatus.update(Number.NaN)).catch(showFailure);
  },

  onCallRestWithError:
    (): AppThunk =>
    (_dispatch, _getState, {api}) =>
      void api.getPromotion('', false).catch(showFailure),

  // Returns the plain result of `removeToken`, not a thunk, so the caller has to dispatch it.
  onRemoveAccessToken: () => eventApiToken.removeToken(),

  onClearReadyToPickupConfirmationPopupTime: (): AppThunk => dispatch =>
    fireAndForget(dispatch(actionsStorage.set('lastDoNotShowReadyToPickupConfirmationTime', null))),

  /** Shows the stored list of printed orders. */
  checkPrintedOrders: (): AppThunk<Promise<void>> => async dispatch => {
    // A failed read doesn't throw here. It leaves `orders` undefined, as a missing entry may too,
    // and the alert then has an empty text.
    const [orders] = await execPromise(storage.getItem(PRINTED_ORDERS_STORAGE_KEY));
    dispatch(actionsAlert.setCustomAlert('List order', orders ?? ''));
  },

  onOpenGoogleMobileAdsInspector: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    // The inspector needs the ads SDK to be ready, so stop with a toast before calling it.
    if (!getState().googleMobileAds.ready) {
      dispatch(actionsToast.show('Google Mobile Ads SDK is not initialized'));
      return;
    }
    try {
      await mobileAds.openInspector();
    } catch (failure) {
      // This is false if something other than an Error was thrown. `||` below then picks the
      // general text, and does so for an empty message too, which `??` would let through.
      const reason = failure instanceof Error && failure.message;
      dispatch(actionsToast.show(reason || 'Ad inspector closed due to unknown error'));
    }
  },

  onGetGoogleMobileAdsSDKStatus: (): AppThunk => (dispatch, getState) => {
    const {ready, error} = getState().googleMobileAds;
    // Gives two lines, such as "Ready: true" and "Error: none".
    const status = `Ready: ${ready}\nError: ${error?.message ?? 'none'}`;
    dispatch(actionsAlert.setCustomAlert('Google Mobile Ads SDK status', status));
  },
};
