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

/** The page that waits for the shops begins a new one every minute, which asks for all anew. */
let latestLoad = 0;

/**
 * What fails to load, or is missing in the answer, doesn't hold up the shop. Nothing else asks for it in this session: it
 * is asked for until the server answers. What that has refused, or doesn't have, it is asked for once more.
 */
const loadBeside =
  (
    update: () => AppThunk<Promise<unknown>>,
    getHeld: (state: RootState) => unknown,
    isWanted: () => boolean | Promise<boolean>,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const load = async () => {
      await dispatch(update());
      return required(getHeld(getState()));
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
    const own = ++latestLoad;
    const isWanted = () => own === latestLoad && !isOver();
    // The order page goes by them, too.
    const loadSettings = () =>
      dispatch(loadBeside(actionsUserSettings.getUserSettings, ({userSettings}) => userSettings.value, isWanted));
    const isQuestionWanted = async () => {
      // Nobody can pass it without an answer: not over an order that waits for staff.
      await whenState(() => getCurrentRoute() !== 'orderDetail');
      return isWanted();
    };
    const loadConsent = (update: () => AppThunk<Promise<unknown>>, getHeld: (state: RootState) => unknown) =>
      dispatch(loadBeside(update, getHeld, isQuestionWanted));
    // Not every session names its user, and all else is asked for by that.
    const isNamed = Boolean(selectUserId(getState()));
    if (!isNamed) await loadSettings();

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
      isNamed && loadSettings(),
    ]);
    const [shops, shopsError] = await shopsLoad;
    const [permissions, permissionsError] = await rightsLoad;
    if (!getRefactorShowErrorPopupLogicEnabled()) noteError(permissionsError);
    noteError(shopsError);
    const only = shops && !isOver() && (await dispatch(actionsChain.openOnly(shops)));
    // What only some may see of it comes behind their rights.
    if (only) fireAndForget(dispatch(actionsChain.getBusinessById(only.id)));
    fireAndForget(dispatch(actionsGoogleMobileAds.init()));
    return Boolean(permissions);
  };
