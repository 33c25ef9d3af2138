import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {tryAgain} from '@/base/tryAgain';
import {getRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import {actionsSensitiveInformation} from '@/features/people/sign-in/operations/sensitiveInformation';
import {actionsTermCondition} from '@/features/people/sign-in/operations/termCondition';
import {actionsPdpa} from '@/shared/consents/operations/pdpa';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {actionsChain} from '@/store/operations/chain';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk, RootState} from '@/store/types';

/**
 * The home opens without these, and nothing else asks for them again: with one lost request, no link would open and no
 * pushed news as long as the session lasts.
 */
const surely =
  <Result>(load: () => AppThunk<Promise<Result>>): AppThunk<Promise<Result>> =>
  (dispatch, getState) =>
    tryAgain(
      () => dispatch(load()),
      [2000],
      () => Boolean(selectUserId(getState())),
    );

/** A consent that fails to load, or is missing in the answer, doesn't hold up the shop. */
const loadConsent =
  (update: () => AppThunk<Promise<unknown>>, getHeld: (state: RootState) => unknown): AppThunk<Promise<void>> =>
  async dispatch => {
    const load = (): AppThunk<Promise<unknown>> => async (_dispatch, getState) => {
      await dispatch(update());
      return required(getHeld(getState()));
    };
    const [, failure] = await execPromise(dispatch(load()));
    if (failure) fireAndForget(dispatch(surely(load)));
  };

/** Asks the server for the user, their rights and their shops. Gives whether the home can be shown. */
export const loadMainMenu =
  (noteError: (error: unknown) => void): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const showsErrorsElsewhere = getRefactorShowErrorPopupLogicEnabled();

    const [settings, settingsError] = await execPromise(dispatch(actionsUserSettings.getUserSettings()));
    if (!showsErrorsElsewhere) noteError(settingsError);
    const goesOn = showsErrorsElsewhere || Boolean(settings);

    const consents = Promise.all([
      dispatch(loadConsent(actionsTermCondition.update, ({termsCondition}) => termsCondition.value)),
      dispatch(loadConsent(actionsSensitiveInformation.update, ({sensitiveInformation}) => sensitiveInformation.value)),
      dispatch(loadConsent(actionsPdpa.updateStatus, ({pdpa}) => pdpa.status[0])),
    ]);
    const [permissions, permissionsError] = goesOn
      ? await execPromise(dispatch(surely(actionsNamespace.getPermissionsInNamespaces)))
      : [];
    if (!showsErrorsElsewhere) noteError(permissionsError);

    await consents;

    if (goesOn) {
      const [, chainError] = await execPromise(dispatch(actionsChain.update()));
      noteError(chainError);
    }
    return Boolean(permissions);
  };
