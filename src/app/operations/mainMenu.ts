import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute} from '@/base/navigate';
import {retryWithPauses} from '@/base/retryWithPauses';
import {getRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import {actionsSensitiveInformation} from '@/features/people/sign-in/operations/sensitiveInformation';
import {actionsTermCondition} from '@/features/people/sign-in/operations/termCondition';
import {retryWithBackoff} from '@/services/graphql/retryWithBackoff';
import {actionsPdpa} from '@/shared/consents/operations/pdpa';
import {actionsGoogleMobileAds} from '@/shared/finance/operations/googleMobileAds';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {actionsChain} from '@/store/operations/chain';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk, RootState} from '@/store/types';
import {whenState} from '@/store/whenState';

/** Number of the newest load. The screen `MainMenu` starts one every minute until the shops are there. */
let latestLoad = 0;

/**
 * Loads one record of the user, such as a consent. Never fails: if the record doesn't come, `retryWithBackoff` repeats
 * the request in the background, since nothing else requests the record in this session.
 */
const loadOrRetryLater =
  (
    request: () => AppThunk<Promise<unknown>>,
    selectRecord: (state: RootState) => unknown,
    mayRetry: () => boolean | Promise<boolean>,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const load = async () => {
      await dispatch(request());
      return required(selectRecord(getState()));
    };
    const [, failure] = await execPromise(load());
    if (failure) fireAndForget(retryWithBackoff(failure, load, mayRetry));
  };

/** Retries also while an order is open: its page needs the settings. */
const loadSettings = (mayRetry: () => boolean) =>
  loadOrRetryLater(actionsUserSettings.getUserSettings, ({userSettings}) => userSettings.value, mayRetry);

/** Retries only while no order is open: a missing consent opens a page that staff can't leave without an answer. */
const loadConsent = (
  request: () => AppThunk<Promise<unknown>>,
  selectConsent: (state: RootState) => unknown,
  mayRetry: () => boolean,
) =>
  loadOrRetryLater(request, selectConsent, async () => {
    await whenState(() => getCurrentRoute() !== 'orderDetail');
    return mayRetry();
  });

/** Retries once, unless the user's id is missing, which the request needs. */
const loadPermissions = (): AppThunk<Promise<unknown>> => (dispatch, getState) =>
  retryWithPauses(
    () => dispatch(actionsNamespace.getPermissionsInNamespaces()),
    [2000],
    () => Boolean(selectUserId(getState())),
  );

/**
 * Loads the user's settings, permissions, consents and shops, and then opens the shop if there is only one. Returns
 * true if the permissions are loaded, which the home needs.
 * - `showError`: shows an error on the start page. Does nothing without an error.
 * - `isCancelled`: true after a sign-out.
 */
export const loadMainMenu =
  (showError: (error: unknown) => void, isCancelled: () => boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const ownLoad = ++latestLoad;
    const mayRetry = () => ownLoad === latestLoad && !isCancelled();
    // Some sessions don't contain the user's id, which the other requests need. The settings do.
    const hasUserId = Boolean(selectUserId(getState()));
    if (!hasUserId) await dispatch(loadSettings(mayRetry));

    // Browsers limit the number of requests at the same time. So the shops come first, which orders wait for, and then
    // the privacy consent, which takes two requests.
    const shopsLoad = execPromise(dispatch(actionsChain.load()));
    const privacyLoad = dispatch(loadConsent(actionsPdpa.updateStatus, ({pdpa}) => pdpa.status[0], mayRetry));
    const permissionsLoad = execPromise(dispatch(loadPermissions()));
    const termsLoad = dispatch(
      loadConsent(actionsTermCondition.update, ({termsCondition}) => termsCondition.value, mayRetry),
    );
    const sensitiveInformationLoad = dispatch(
      loadConsent(
        () => actionsSensitiveInformation.update(permissionsLoad),
        ({sensitiveInformation}) => sensitiveInformation.value,
        mayRetry,
      ),
    );
    const settingsLoad = hasUserId && dispatch(loadSettings(mayRetry));
    await Promise.all([privacyLoad, termsLoad, sensitiveInformationLoad, settingsLoad]);

    const [shops, shopsError] = await shopsLoad;
    const [permissions, permissionsError] = await permissionsLoad;
    const onlyShopsErrorCounts = getRefactorShowErrorPopupLogicEnabled();
    if (!onlyShopsErrorCounts) showError(permissionsError);
    showError(shopsError);
    const onlyShop = shops && !isCancelled() && (await dispatch(actionsChain.openSingleShop(shops)));
    // Load the shop again now that the permissions are known: some of its data needs them.
    if (onlyShop) fireAndForget(dispatch(actionsChain.getBusinessById(onlyShop.id)));
    fireAndForget(dispatch(actionsGoogleMobileAds.init()));
    return Boolean(permissions);
  };
