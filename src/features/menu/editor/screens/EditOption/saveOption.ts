import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {THandleErrorResponse} from '@/services/graphql/errors';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {actionsAlert} from '@/store/operations/alert';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {type EditOptionPage, eventEditOptionPage} from '../../state/editOptionPage';
import {type OptionContext, toOptionForm, toOptionInput} from './optionForm';
import {toComparable, updateOption} from './updateOption';
import {validateOption} from './validateOption';

const {setEditOptionPage} = eventEditOptionPage;

const whileSaving = <Result>(dispatch: Parameters<typeof whileFetching>[0], work: () => Promise<Result>) =>
  whileFetching(dispatch, isFetching => setEditOptionPage({isFetching}), work);

/**
 * Shows why the option isn't saved. But if the name is taken, and staff have typed another name by now, shows nothing.
 */
const tellFailure =
  (error: unknown, name: string): AppThunk =>
  (dispatch, getState) => {
    const {primaryName} = getState().ui.editOptionPage;
    const isTaken = error instanceof THandleErrorResponse && error.errorMessage.includes('already has a property');
    if (!isTaken) showFailure(error);
    else if (primaryName.value === name) {
      const errorMessage = error.explanation ?? error.errorMessage;
      dispatch(setEditOptionPage({primaryName: {...primaryName, errorMessage}}));
      dispatch(actionsAlert.setCustomAlert(t('error.error'), errorMessage));
    }
  };

/** Returns the values of the form without the ids of the choices, since the server assigns these. */
function toComparableNewOption(form: EditOptionPage, context: OptionContext) {
  const {choices, ...fields} = toComparable(form, context);
  return {...fields, choices: choices.map(choice => ({...choice, id: undefined}))};
}

/**
 * Creates the option in the form. If an earlier try has created it, but the response was lost, that option is changed
 * instead of creating it twice.
 */
const createOptionOnce =
  (formId: string, form: EditOptionPage, context: OptionContext): AppThunk<Promise<MenuOption>> =>
  dispatch => {
    const save = createRecordOnce({
      formId,
      read: () => actionsMenuOption.readMenuOptions(context.restaurantId),
      edited: toComparableNewOption(form, context),
      toRequest(option: MenuOption) {
        const filledForm = {...form, ...toOptionForm(option, context.isTranslated)};
        return toComparableNewOption(filledForm, context);
      },
      save: created =>
        created
          ? updateOption({formId, opened: created, form, context})
          : actionsMenuOption.createMenuProperty(toOptionInput(form, context)),
      reload: () => actionsMenuOption.getMenuOption(context.restaurantId),
    });
    return dispatch(save);
  };

/** Creates the option in the form, or changes the opened one. Returns true if it is saved. */
export const saveOption =
  (formId: string, context: OptionContext): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const form = getState().ui.editOptionPage;
    if (!dispatch(validateOption(toOptionInput(form, context), context))) return false;
    const {option} = context;
    const save = option
      ? updateOption({formId, opened: option, form, context})
      : createOptionOnce(formId, form, context);
    const [saved, error] = await whileSaving(dispatch, () => execPromise(dispatch(save)));
    if (error) dispatch(tellFailure(error, form.primaryName.value));
    return Boolean(saved);
  };

/** `deleteMenuProperty` shows a failure. */
export const deleteOption =
  (id: string): AppThunk<Promise<boolean>> =>
  async dispatch => {
    customTrackEvent({ec: 'menuOption', ea: EVENT_ACTION.click, el: 'deleteMenuOption'});
    const [deleted] = await whileSaving(dispatch, () =>
      execPromise(dispatch(actionsMenuOption.deleteMenuProperty({id}))),
    );
    return Boolean(deleted);
  };
