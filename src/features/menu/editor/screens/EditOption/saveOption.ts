import {execPromise} from '@/base/execPromise';
import {type FieldGroups, hasEqualContent} from '@/base/mergeChanges';
import {showFailure} from '@/base/showFailure';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {THandleErrorResponse} from '@/services/graphql/errors';
import type {CreateMenuPropertyInput} from '@/services/graphql/types.generated';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {isValidName} from '@/shared/menu/names';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {actionsAlert} from '@/store/operations/alert';
import {saveMergedChanges} from '@/store/operations/newestRecord';
import {createRecordOnce} from '@/store/operations/newRecord';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {type EditOptionPage, type EditPropertyValue, eventEditOptionPage} from '../../state/editOptionPage';
import {loadOption} from './loadOption';
import {type OptionContext, toOptionForm, toOptionInput} from './optionForm';
import {isNameOfPreset} from './presets';

const {setEditOptionPage} = eventEditOptionPage;

// Saves the form of the option editor. Another device may change the option while the form is open, so three versions
// are merged: the opened option, the form, and the newest option on the server. To compare them, each version is first
// written as `OptionValues`, as the form would send it.

const whileSaving = <Result>(dispatch: Parameters<typeof whileFetching>[0], work: () => Promise<Result>) =>
  whileFetching(dispatch, isFetching => setEditOptionPage({isFetching}), work);

type Name = string | null | undefined;

/**
 * Returns the error message for a name. The name that the option had when the editor opened is always valid: it may
 * come from another program with other rules.
 */
function findNameFault(field: Parameters<typeof isNameOfPreset>[0], name: Name, openedName: Name) {
  if (name === openedName) return undefined;
  if (!name) return field === 'primaryName' ? t('menu_option.error_option_name') : undefined;
  return isValidName(name) || isNameOfPreset(field, name) ? undefined : t('error.special_character');
}

/**
 * Returns an error message if the option has no choices, or fewer than customers must take. If staff have changed
 * neither the number of choices nor the minimum, there is no error.
 */
export function findChoiceFault(choiceCount: number, min: number, opened?: MenuOption): string | undefined {
  if (choiceCount === opened?.values.length && min === opened.min) return undefined;
  if (min > choiceCount) return t('menu_option.error_option_min');
  return choiceCount === 0 ? t('menu_option.error_option_choice') : undefined;
}

/** Marks wrong input in the form. Returns true if the option can be saved. */
const validateOption =
  ({name, min, propertyValues}: CreateMenuPropertyInput, context: OptionContext): AppThunk<boolean> =>
  (dispatch, getState) => {
    const form = getState().ui.editOptionPage;
    const {primaryName, thaiName, englishName} = form;
    const {option} = context;
    const openedName = option && toOptionInput({...form, ...toOptionForm(option, context.isTranslated)}, context).name;
    const faults = {
      primaryName: findNameFault('primaryName', name.primary, openedName?.primary),
      thaiName: findNameFault('thaiName', name.thai, openedName?.thai),
      englishName: findNameFault('englishName', name.english, openedName?.english),
    };
    dispatch(
      setEditOptionPage({
        primaryName: {...primaryName, errorMessage: faults.primaryName},
        thaiName: {...thaiName, errorMessage: faults.thaiName},
        englishName: {...englishName, errorMessage: faults.englishName},
      }),
    );
    const choiceFault = findChoiceFault(propertyValues.length, min, option);
    const message = choiceFault ?? faults.primaryName;
    if (message) dispatch(actionsAlert.setCustomAlert(t('error.validation'), message));
    return !choiceFault && Object.values(faults).every(fault => !fault);
  };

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

/** Returns what the form sends, without the status of the choices: staff change the status in the menu tab. */
function valuesOfForm(form: EditOptionPage, context: OptionContext) {
  const {propertyValues, ...fields} = toOptionInput(form, context);
  const choices = propertyValues.map((choice, index) => ({
    ...choice,
    id: form.values[index]?.id,
    outOfStock: undefined,
    status: undefined,
  }));
  return {...fields, choices};
}
type OptionValues = ReturnType<typeof valuesOfForm>;

/** True if the merged option has enough choices, and no other device has deleted a choice that staff have changed. */
function isMergeValid(merged: OptionValues, opened: OptionValues, edited: OptionValues): boolean {
  const changedChoices = edited.choices.filter(choice => !opened.choices.some(other => hasEqualContent(other, choice)));
  const mergedNames = merged.choices.map(({name}) => name.primary);
  const isChangedChoiceLost = changedChoices.some(({name}) => !mergedNames.includes(name.primary));
  return !findChoiceFault(merged.choices.length, merged.min) && !isChangedChoiceLost;
}

/**
 * Returns the input for the merged choices. The form doesn't edit their status and Thai names, so both come from the
 * newest option on the server (`newestChoices`: its choices as a form). New choices have their status from the form.
 */
const toChoiceInputs = (
  mergedChoices: OptionValues['choices'],
  newestOption: MenuOption,
  newestChoices: EditPropertyValue[],
  formChoices: EditPropertyValue[],
) =>
  mergedChoices.map(({id, ...choice}) => {
    const hasSameName = ({primaryName}: EditPropertyValue) => primaryName.value === choice.name.primary;
    const statusSource =
      newestChoices.find(value => value.id === id) ?? newestChoices.find(hasSameName) ?? formChoices.find(hasSameName);
    const thai = newestOption.values.find(({name}) => name.primary === choice.name.primary)?.name.thai;
    return {
      ...choice,
      name: {...choice.name, thai},
      outOfStock: statusSource?.outOfStock.value,
      status: statusSource?.status,
    };
  });

// Fields that are saved together: if staff change one of them, all are sent as in the form.
const limitFields = ['type', 'min', 'max'] as const;
const limitsTogether: FieldGroups<OptionValues> = [limitFields];
const limitsAndChoicesTogether: FieldGroups<OptionValues> = [[...limitFields, 'choices']];

/**
 * Saves the form, merged with the changes of other devices:
 * - First merges each choice on its own.
 * - If the result isn't valid, sends nothing yet, and merges as a whole: if staff have changed a choice or a limit, all
 *   choices and limits are saved as in the form.
 */
const updateOption =
  (
    formId: string,
    opened: MenuOption,
    form: EditOptionPage,
    context: OptionContext,
    merge: 'choice by choice' | 'as a whole' = 'choice by choice',
  ): AppThunk<Promise<MenuOption>> =>
  dispatch => {
    const mergesAsWhole = merge === 'as a whole';
    const fillForm = (option: MenuOption) => ({...form, ...toOptionForm(option, context.isTranslated)});
    const toValues = (option: MenuOption) => valuesOfForm(fillForm(option), {...context, option});
    const edited = valuesOfForm(form, context);
    const save = saveMergedChanges({
      formId,
      read: loadOption(opened.id, context.restaurantId),
      opened,
      edited,
      toRequest: toValues,
      together: mergesAsWhole ? limitsAndChoicesTogether : limitsTogether,
      send(merged, newestOption) {
        const mustMergeAgain = !mergesAsWhole && !isMergeValid(merged, toValues(opened), edited);
        if (mustMergeAgain) return updateOption(formId, opened, form, context, 'as a whole');
        const {choices, ...option} = merged;
        const propertyValues = toChoiceInputs(choices, newestOption, fillForm(newestOption).values, form.values);
        return actionsMenuOption.updateMenuProperty({...option, propertyValues, id: opened.id});
      },
    });
    return dispatch(save);
  };

/** Returns the values of the form without the ids of the choices, since the server assigns these. */
function valuesOfNewOption(form: EditOptionPage, context: OptionContext) {
  const {choices, ...fields} = valuesOfForm(form, context);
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
      edited: valuesOfNewOption(form, context),
      toRequest(option: MenuOption) {
        const filledForm = {...form, ...toOptionForm(option, context.isTranslated)};
        return valuesOfNewOption(filledForm, context);
      },
      save: created =>
        created
          ? updateOption(formId, created, form, context)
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
    const save = option ? updateOption(formId, option, form, context) : createOptionOnce(formId, form, context);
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
