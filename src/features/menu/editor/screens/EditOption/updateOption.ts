import {type FieldGroups, hasEqualContent} from '@/base/mergeChanges';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {saveMergedChanges} from '@/store/operations/newestRecord';
import type {AppThunk} from '@/store/types';
import type {EditOptionPage, EditPropertyValue} from '../../state/editOptionPage';
import {loadOption} from './loadOption';
import {type OptionContext, toOptionForm, toOptionInput} from './optionForm';
import {findChoiceFault} from './validateOption';

// Another device may change an option while its form is open, so three versions are merged: the opened option, the
// form, and the newest option on the server. To compare them, each version is first written as a `ComparableOption`.

/**
 * Returns the form as it would be sent, but without the status of the choices: staff change the status in the menu tab.
 */
export function toComparable(form: EditOptionPage, context: OptionContext) {
  const {propertyValues, ...fields} = toOptionInput(form, context);
  const choices = propertyValues.map((choice, index) => ({
    ...choice,
    id: form.values[index]?.id,
    outOfStock: undefined,
    status: undefined,
  }));
  return {...fields, choices};
}
type ComparableOption = ReturnType<typeof toComparable>;

/** The form of an existing option. `opened`: the option with which the form was filled. */
type OptionUpdate = {formId: string; opened: MenuOption; form: EditOptionPage; context: OptionContext};

/** Returns the form as it would be if it were filled with this option. */
const fillForm = ({form, context}: OptionUpdate, option: MenuOption) => ({
  ...form,
  ...toOptionForm(option, context.isTranslated),
});

const optionToComparable = (update: OptionUpdate, option: MenuOption) =>
  toComparable(fillForm(update, option), {...update.context, option});

/** True if the merged option has enough choices, and no other device has deleted a choice that staff have changed. */
function isMergeValid(merged: ComparableOption, update: OptionUpdate): boolean {
  const opened = optionToComparable(update, update.opened);
  const edited = toComparable(update.form, update.context);
  const changedChoices = edited.choices.filter(choice => !opened.choices.some(other => hasEqualContent(other, choice)));
  const mergedNames = merged.choices.map(({name}) => name.primary);
  const isChangedChoiceLost = changedChoices.some(({name}) => !mergedNames.includes(name.primary));
  return !findChoiceFault(merged.choices.length, merged.min) && !isChangedChoiceLost;
}

/**
 * Returns the input for the merged choices. The form doesn't edit their status and Thai names, so both come from the
 * newest option on the server (`newestChoices`: its choices as a form).
 * - New choices have their status from the form.
 * - Renamed choices lose their Thai name, since it belongs to the old name.
 */
const toChoiceInputs = (
  mergedChoices: ComparableOption['choices'],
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

const sendMerged = (update: OptionUpdate, merged: ComparableOption, newestOption: MenuOption) => {
  const {choices, ...option} = merged;
  const newestChoices = fillForm(update, newestOption).values;
  const propertyValues = toChoiceInputs(choices, newestOption, newestChoices, update.form.values);
  return actionsMenuOption.updateMenuProperty({...option, propertyValues, id: update.opened.id});
};

/** Loads the newest option, merges it with the form, and calls `send` with the result. */
const saveMerged = (
  update: OptionUpdate,
  together: FieldGroups<ComparableOption>,
  send: (merged: ComparableOption, newestOption: MenuOption) => AppThunk<Promise<MenuOption>>,
) => {
  const {formId, opened, form, context} = update;
  return saveMergedChanges({
    formId,
    read: loadOption(opened.id, context.restaurantId),
    opened,
    edited: toComparable(form, context),
    toRequest: (option: MenuOption) => optionToComparable(update, option),
    together,
    send,
  });
};

const limitFields = ['type', 'min', 'max'] as const;

/** If staff have changed a choice or a limit, saves all choices and limits as in the form. */
const saveMergedAsWhole = (update: OptionUpdate) =>
  saveMerged(update, [[...limitFields, 'choices']], (merged, newest) => sendMerged(update, merged, newest));

/**
 * Saves the form, merged with the changes of other devices:
 * - First merges each choice on its own.
 * - If the result isn't valid, sends nothing yet, but loads the option again and merges it as a whole.
 */
export const updateOption = (update: OptionUpdate): AppThunk<Promise<MenuOption>> =>
  saveMerged(update, [limitFields], (merged, newest) =>
    isMergeValid(merged, update) ? sendMerged(update, merged, newest) : saveMergedAsWhole(update),
  );
