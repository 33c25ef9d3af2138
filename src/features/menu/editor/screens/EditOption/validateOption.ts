import {t} from '@/i18n/i18n';
import type {CreateMenuPropertyInput} from '@/services/graphql/types.generated';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {isValidName} from '@/shared/menu/names';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {eventEditOptionPage} from '../../state/editOptionPage';
import {type OptionContext, toOptionForm, toOptionInput} from './optionForm';
import {isNameOfPreset} from './presets';

const {setEditOptionPage} = eventEditOptionPage;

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
export const validateOption =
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
