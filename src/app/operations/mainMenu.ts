import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute} from '@/base/navigate';
import {tryAgain} from '@/base/tryAgain';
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

/** Number of the newest load. The page that waits for the shops starts a new one every minute. */
let latestLoad = 0;

/**
 * Loads one record of the user, such as a consent. If the request fails or returns no record, this ends all the same, and
 * `retryWithBackoff` goes on behind it: nothing else requests the record in this session.
 */
const loadOrRetryLater =
  (
    request: () => AppThunk<Promise<unknown>>,
    selectRecord: (state: RootState) => unknown,
    isWanted: () => boolean | Promise<boolean>,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const load = async () => {
      await dispatch(request());
      return required(selectRecord(getState()));
    };
    const [, failure] = await execPromise(load());
    if (failure) fireAndForget(retryWithBackoff(failure, load, isWanted));
  };

/**
 * Asks the server for the user, their rights, consents and shops, all at once, and opens the only shop when all are there.
 * Gives whether the home can be shown.
 */
export const loadUserAndShops =
  (noteError: (error: unknown) => void, isOver: () => boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const ownLoad = ++latestLoad;
    const isWanted = () => ownLoad === latestLoad && !isOver();
    // The order page goes by them, too.
    const loadSettings = () =>
      dispatch(loadOrRetryLater(actionsUserSettings.getUserSettings, ({userSettings}) => userSettings.value, isWanted));
    const isConsentWanted = async () => {
      // Nobody can pass it without an answer: not over an order that waits for staff.
      await whenState(() => getCurrentRoute() !== 'orderDetail');
      return isWanted();
    };
    const loadConsent = (request: () => AppThunk<Promise<unknown>>, selectRecord: (state: RootState) => unknown) =>
      dispatch(loadOrRetryLater(request, selectRecord, isConsentWanted));
    // Not every session names its user, and all else is asked for by that.
    const hasUserId = Boolean(selectUserId(getState()));
    if (!hasUserId) await loadSettings();

    // A browser sends only so many requests at once: first what orders wait for, then what takes two answers.
    const shopsLoad = execPromise(dispatch(actionsChain.load()));
    const privacyLoad = loadConsent(actionsPdpa.updateStatus, ({pdpa}) => pdpa.status[0]);
    const rightsLoad = execPromise(
      tryAgain(
        () => dispatch(actionsNamespace.getPermissionsInNamespaces()),
        [2000],
        () => Boolean(selectUserId(getState())),
      ),
    );
    await Promise.all([
      privacyLoad,
      loadConsent(actionsTermCondition.update, ({termsCondition}) => termsCondition.value),
      loadConsent(
        () => actionsSensitiveInformation.update(rightsLoad),
        ({sensitiveInformation}) => sensitiveInformation.value,
      ),
      hasUserId && loadSettings(),
    ]);
    const [shops, shopsError] = await shopsLoad;
    const [permissions, permissionsError] = await rightsLoad;
    if (!getRefactorShowErrorPopupLogicEnabled()) noteError(permissionsError);
    noteError(shopsError);
    const onlyShop = shops && !isOver() && (await dispatch(actionsChain.openOnly(shops)));
    // What only some may see of it comes behind their rights.
    if (onlyShop) fireAndForget(dispatch(actionsChain.getBusinessById(onlyShop.id)));
    fireAndForget(dispatch(actionsGoogleMobileAds.init()));
    return Boolean(permissions);
  };
