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

/**
 * Loads the user's settings, permissions, consents and shops, and then opens the shop if there is only one. Returns
 * true if the permissions are loaded, which the home needs. `isCancelled`: true after a sign-out.
 */
export const loadMainMenu =
  (noteError: (error: unknown) => void, isCancelled: () => boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const ownLoad = ++latestLoad;
    const mayRetry = () => ownLoad === latestLoad && !isCancelled();
    // Retried also while an order is open: its page needs the settings.
    const loadSettings = () =>
      dispatch(loadOrRetryLater(actionsUserSettings.getUserSettings, ({userSettings}) => userSettings.value, mayRetry));
    const mayRetryConsent = async () => {
      // A missing consent opens a page that staff can't leave without an answer. It must not cover an order.
      await whenState(() => getCurrentRoute() !== 'orderDetail');
      return mayRetry();
    };
    const loadConsent = (request: () => AppThunk<Promise<unknown>>, selectRecord: (state: RootState) => unknown) =>
      dispatch(loadOrRetryLater(request, selectRecord, mayRetryConsent));
    // Some sessions don't contain the user's id, which the other requests need. The settings do.
    const hasUserId = Boolean(selectUserId(getState()));
    if (!hasUserId) await loadSettings();

    // Browsers limit the number of requests at the same time. So the shops come first, which orders wait for, and then
    // the privacy consent, which takes two requests.
    const shopsLoad = execPromise(dispatch(actionsChain.load()));
    const privacyLoad = loadConsent(actionsPdpa.updateStatus, ({pdpa}) => pdpa.status[0]);
    const permissionsLoad = execPromise(
      retryWithPauses(
        () => dispatch(actionsNamespace.getPermissionsInNamespaces()),
        [2000],
        () => Boolean(selectUserId(getState())),
      ),
    );
    await Promise.all([
      privacyLoad,
      loadConsent(actionsTermCondition.update, ({termsCondition}) => termsCondition.value),
      loadConsent(
        () => actionsSensitiveInformation.update(permissionsLoad),
        ({sensitiveInformation}) => sensitiveInformation.value,
      ),
      hasUserId && loadSettings(),
    ]);
    const [shops, shopsError] = await shopsLoad;
    const [permissions, permissionsError] = await permissionsLoad;
    const onlyShopsErrorCounts = getRefactorShowErrorPopupLogicEnabled();
    if (!onlyShopsErrorCounts) noteError(permissionsError);
    noteError(shopsError);
    const onlyShop = shops && !isCancelled() && (await dispatch(actionsChain.openSingleShop(shops)));
    // Load the shop again now that the permissions are known: some of its data needs them.
    if (onlyShop) fireAndForget(dispatch(actionsChain.getBusinessById(onlyShop.id)));
    fireAndForget(dispatch(actionsGoogleMobileAds.init()));
    return Boolean(permissions);
  };
