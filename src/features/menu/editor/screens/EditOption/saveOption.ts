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
import {type OptionSubject, toOptionForm, toOptionInput} from './optionForm';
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
  ({name, min, propertyValues}: CreateMenuPropertyInput, subject: OptionSubject): AppThunk<boolean> =>
  (dispatch, getState) => {
    const page = getState().ui.editOptionPage;
    const {primaryName, thaiName, englishName} = page;
    const {option} = subject;
    const stored = option && toOptionInput({...page, ...toOptionForm(option, subject.isTranslated)}, subject).name;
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

/** If the name is taken, shows this only while the form still has this name. */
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

/** Returns the fields that staff edit here. They switch choices on and off in the menu tab, so the status isn't one. */
function toFields(page: EditOptionPage, subject: OptionSubject) {
  const {propertyValues, ...fields} = toOptionInput(page, subject);
  const choices = propertyValues.map((choice, index) => ({
    ...choice,
    id: page.values[index]?.id,
    outOfStock: undefined,
    status: undefined,
  }));
  return {...fields, choices};
}
type OptionFields = ReturnType<typeof toFields>;

/** True if there are enough choices, and those that staff have changed in the form still exist. */
function isSavable({min, choices}: OptionFields, opened: OptionFields, edited: OptionFields): boolean {
  const changed = edited.choices.filter(choice => !opened.choices.some(before => hasEqualContent(before, choice)));
  const names = choices.map(({name}) => name.primary);
  return !findChoiceFault(choices.length, min) && changed.every(({name}) => names.includes(name.primary));
}

/**
 * Returns the input for the choices. The form doesn't edit their status and Thai names, so these come from the newest
 * option. A choice that this option doesn't have gets its status from the form.
 */
const toChoiceInputs = (
  choices: OptionFields['choices'],
  newest: MenuOption,
  newestValues: EditPropertyValue[],
  formValues: EditPropertyValue[],
) =>
  choices.map(({id, ...choice}) => {
    const hasSameName = ({primaryName}: EditPropertyValue) => primaryName.value === choice.name.primary;
    const source =
      newestValues.find(value => value.id === id) ?? newestValues.find(hasSameName) ?? formValues.find(hasSameName);
    const thai = newest.values.find(({name}) => name.primary === choice.name.primary)?.name.thai;
    return {
      ...choice,
      name: {...choice.name, thai},
      outOfStock: source?.outOfStock.value,
      status: source?.status,
    };
  });

const limitFields = ['type', 'min', 'max'] as const;
const limitsTogether: FieldGroups<OptionFields> = [limitFields];
const limitsAndChoicesTogether: FieldGroups<OptionFields> = [[...limitFields, 'choices']];

/**
 * Saves the changes, merged with those of other devices, choice by choice. If the merged option isn't valid, merges its
 * choices and limits as a whole (`limitsAndChoicesTogether`).
 */
const updateOption =
  (
    formId: string,
    opened: MenuOption,
    page: EditOptionPage,
    subject: OptionSubject,
    together = limitsTogether,
  ): AppThunk<Promise<MenuOption>> =>
  dispatch => {
    const fillPage = (option: MenuOption) => ({...page, ...toOptionForm(option, subject.isTranslated)});
    const toRequest = (option: MenuOption) => toFields(fillPage(option), {...subject, option});
    const edited = toFields(page, subject);
    const save = saveMergedChanges({
      form: formId,
      read: loadOption(opened.id, subject.restaurantId),
      opened,
      edited,
      toRequest,
      together,
      send(fields, newest) {
        if (together === limitsTogether && !isSavable(fields, toRequest(opened), edited)) {
          return updateOption(formId, opened, page, subject, limitsAndChoicesTogether);
        }
        const {choices, ...option} = fields;
        const propertyValues = toChoiceInputs(choices, newest, fillPage(newest).values, page.values);
        return actionsMenuOption.updateMenuProperty({...option, propertyValues, id: opened.id});
      },
    });
    return dispatch(save);
  };

const createOptionOnce =
  (formId: string, page: EditOptionPage, subject: OptionSubject): AppThunk<Promise<MenuOption>> =>
  dispatch => {
    /** Without the ids of the choices, which the server assigns. */
    const toNewFields = (form: EditOptionPage) => {
      const {choices, ...fields} = toFields(form, subject);
      return {...fields, choices: choices.map(choice => ({...choice, id: undefined}))};
    };
    const save = createRecordOnce({
      form: formId,
      read: () => actionsMenuOption.readMenuOptions(subject.restaurantId),
      edited: toNewFields(page),
      toRequest: (option: MenuOption) => toNewFields({...page, ...toOptionForm(option, subject.isTranslated)}),
      save: created =>
        created
          ? updateOption(formId, created, page, subject)
          : actionsMenuOption.createMenuProperty(toOptionInput(page, subject)),
      reload: () => actionsMenuOption.getMenuOption(subject.restaurantId),
    });
    return dispatch(save);
  };

/** Creates the option in the form, or changes the opened one. Returns true if it is saved. */
export const saveOption =
  (formId: string, subject: OptionSubject): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const page = getState().ui.editOptionPage;
    if (!dispatch(validateOption(toOptionInput(page, subject), subject))) return false;
    const {option} = subject;
    const save = option ? updateOption(formId, option, page, subject) : createOptionOnce(formId, page, subject);
    const [saved, error] = await whileSaving(dispatch, () => execPromise(dispatch(save)));
    if (error) dispatch(tellFailure(error, page.primaryName.value));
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
