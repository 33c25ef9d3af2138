/*
 * Checks the quick menu form in the store, creates its items and tells staff how it went. If there
 * are faults, they go back into the form together with an alert, and nothing is sent. Otherwise
 * the caller gets the created items after a toast, or undefined after the failure was shown.
 */
import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';
import {eventEditQuickMenuPage} from '../../state/editQuickMenuPage';
import {createQuickMenusOnce} from './createQuickMenusOnce';
import {mapAddQuickMenus} from './quickMenu';
import {findFaults} from './quickMenuFaults';

/**
 * Creates the items of the form on the menu. Returns them, or undefined if they weren't saved. `formId`: the `useId()`
 * of the form.
 */
export const saveQuickMenu =
  (
    formId: string,
    {businessInformation: {id}, posEnabled}: Business,
  ): AppThunk<Promise<LoadedMenuItem[] | undefined>> =>
  async (dispatch, getState) => {
    const form = getState().ui.editQuickMenuPage;
    const userId = selectUserId(getState());
    // Without a user, this ends before the check and shows no message.
    if (!userId) return undefined;
    const faults = findFaults(form, posEnabled);
    if (faults) {
      dispatch(eventEditQuickMenuPage.setEditQuickMenuPage(faults));
      dispatch(actionsAlert.setCustomAlert(t('menu.errorMenuTitle'), t('menu.errorMenuMessage')));
      return undefined;
    }
    const create = createQuickMenusOnce(formId, id, userId, mapAddQuickMenus(form, id, posEnabled));
    // A failure arrives as a value here, so the caller has to look for undefined rather than catch
    // an error.
    const [created, failure] = await execPromise(dispatch(create));
    if (created) dispatch(actionsToast.show(t('addQuickMenu.newItemAdded')));
    else showFailure(failure);
    return created?.items;
  };
