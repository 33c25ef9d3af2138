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

const whileSaving = <Result>(dispatch: Parameters<typeof whileFetching>[0], work: () => Promise<Result>) =>
  whileFetching(dispatch, isFetching => setEditOptionPage({isFetching}), work);

type Name = string | null | undefined;

/** `stored`: the saved name, which is always valid, since other programs allow other names. */
function findNameFault(field: Parameters<typeof isNameOfPreset>[0], name: Name, stored: Name) {
  if (name === stored) return undefined;
  if (!name) return field === 'primaryName' ? t('menu_option.error_option_name') : undefined;
  return isValidName(name) || isNameOfPreset(field, name) ? undefined : t('error.special_character');
}

/** Returns an error message if there are too few choices. Unchanged numbers of the `stored` option are always valid. */
export function findChoiceFault(choices: number, min: number, stored?: MenuOption): string | undefined {
  if (choices === stored?.values.length && min === stored.min) return undefined;
  if (min > choices) return t('menu_option.error_option_min');
  return choices === 0 ? t('menu_option.error_option_choice') : undefined;
}

/** Marks wrong input in the form. Returns true if the option can be saved. */
const validateOption =
  ({name, min, propertyValues}: CreateMenuPropertyInput, context: OptionContext): AppThunk<boolean> =>
  (dispatch, getState) => {
    const form = getState().ui.editOptionPage;
    const {primaryName, thaiName, englishName} = form;
    const {option} = context;
    const stored = option && toOptionInput({...form, ...toOptionForm(option, context.isTranslated)}, context).name;
    const faults = {
      primaryName: findNameFault('primaryName', name.primary, stored?.primary),
      thaiName: findNameFault('thaiName', name.thai, stored?.thai),
      englishName: findNameFault('englishName', name.english, stored?.english),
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

/** Shows why the option isn't saved. If the name is taken, only while the form still has this name. */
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

/** Returns the values that this form edits. Without the status of choices, which staff change in the menu tab. */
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

/** True if there are enough choices, and those that staff have changed in the form still exist. */
function isSavable(merged: OptionValues, opened: OptionValues, edited: OptionValues): boolean {
  const changed = edited.choices.filter(choice => !opened.choices.some(before => hasEqualContent(before, choice)));
  const names = merged.choices.map(({name}) => name.primary);
  const areChangesKept = changed.every(({name}) => names.includes(name.primary));
  return !findChoiceFault(merged.choices.length, merged.min) && areChangesKept;
}

/**
 * Returns the input for the choices. The form doesn't edit their status and Thai names, so these come from the newest
 * option. A choice that this option doesn't have gets its status from the form.
 */
const toChoiceInputs = (
  choices: OptionValues['choices'],
  newest: MenuOption,
  newestChoices: EditPropertyValue[],
  formChoices: EditPropertyValue[],
) =>
  choices.map(({id, ...choice}) => {
    const hasSameName = ({primaryName}: EditPropertyValue) => primaryName.value === choice.name.primary;
    const source =
      newestChoices.find(value => value.id === id) ?? newestChoices.find(hasSameName) ?? formChoices.find(hasSameName);
    const thai = newest.values.find(({name}) => name.primary === choice.name.primary)?.name.thai;
    return {
      ...choice,
      name: {...choice.name, thai},
      outOfStock: source?.outOfStock.value,
      status: source?.status,
    };
  });

const limitFields = ['type', 'min', 'max'] as const;
const limitsTogether: FieldGroups<OptionValues> = [limitFields];
const limitsAndChoicesTogether: FieldGroups<OptionValues> = [[...limitFields, 'choices']];

/**
 * Saves the changes, merged with those of other devices, choice by choice. If the merged option isn't valid, merges with
 * `mergesAsWhole`: if staff have changed a choice or a limit, all choices and limits are saved as in the form.
 */
const updateOption =
  (
    formId: string,
    opened: MenuOption,
    form: EditOptionPage,
    context: OptionContext,
    mergesAsWhole = false,
  ): AppThunk<Promise<MenuOption>> =>
  dispatch => {
    const fillForm = (option: MenuOption) => ({...form, ...toOptionForm(option, context.isTranslated)});
    const toRequest = (option: MenuOption) => valuesOfForm(fillForm(option), {...context, option});
    const edited = valuesOfForm(form, context);
    const save = saveMergedChanges({
      formId,
      read: loadOption(opened.id, context.restaurantId),
      opened,
      edited,
      toRequest,
      together: mergesAsWhole ? limitsAndChoicesTogether : limitsTogether,
      send(merged, newest) {
        if (!mergesAsWhole && !isSavable(merged, toRequest(opened), edited)) {
          return updateOption(formId, opened, form, context, true);
        }
        const {choices, ...option} = merged;
        const propertyValues = toChoiceInputs(choices, newest, fillForm(newest).values, form.values);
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

export const deleteOption =
  (id: string): AppThunk<Promise<boolean>> =>
  async dispatch => {
    customTrackEvent({ec: 'menuOption', ea: EVENT_ACTION.click, el: 'deleteMenuOption'});
    const [deleted] = await whileSaving(dispatch, () =>
      execPromise(dispatch(actionsMenuOption.deleteMenuProperty({id}))),
    );
    return Boolean(deleted);
  };
