import {execPromise} from '@/base/execPromise';
import {getRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import {actionsSensitiveInformation} from '@/features/people/sign-in/operations/sensitiveInformation';
import {actionsTermCondition} from '@/features/people/sign-in/operations/termCondition';
import {actionsPdpa} from '@/shared/consents/operations/pdpa';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {actionsChain} from '@/store/operations/chain';
import {actionsUserSettings} from '@/store/operations/userSettings';
import type {AppThunk} from '@/store/types';

/** Asks the server for the user, their rights and their shops. Gives whether the home can be shown. */
export const loadMainMenu =
  (noteError: (error: unknown) => void): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const showsErrorsElsewhere = getRefactorShowErrorPopupLogicEnabled();

    const [settings, settingsError] = await execPromise(dispatch(actionsUserSettings.getUserSettings()));
    if (!showsErrorsElsewhere) noteError(settingsError);
    const goesOn = showsErrorsElsewhere || Boolean(settings);

    const [permissions, permissionsError] = goesOn
      ? await execPromise(dispatch(actionsNamespace.getPermissionsInNamespaces()))
      : [];
    if (!showsErrorsElsewhere) noteError(permissionsError);

    await Promise.allSettled([
      dispatch(actionsTermCondition.update()),
      dispatch(actionsSensitiveInformation.update()),
      dispatch(actionsPdpa.updateStatus()),
    ]);

    if (goesOn) {
      const [, chainError] = await execPromise(dispatch(actionsChain.update()));
      noteError(chainError);
    }
    return Boolean(permissions);
  };
