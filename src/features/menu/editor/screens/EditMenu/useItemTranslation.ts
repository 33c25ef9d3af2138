import {useUnmountCheck} from '@/base/useUnmountCheck';
import {getComboKeyword, getExpatTranslationCokeMenuEnabled} from '@/shared/promotions/combos';
import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {fillEnglishName} from '../../namedForm';
import {actionsEditMenuPage} from '../../state/editMenuPage';
import {useTranslation} from '../../translation';

/**
 * Translates the name, and puts the result into the form. If the platform has no translation for the name of a combo,
 * tries again with the partner's keyword in front of the name.
 */
const translateName =
  (lookUp: (name: string) => Promise<string>, isClosed: () => boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const formBefore = getState().ui.editMenuPage;
    const name = formBefore.primaryName.value;
    const isCombo = formBefore.isComboMenu && getExpatTranslationCokeMenuEnabled();
    const keyword = isCombo && getComboKeyword('th', formBefore.comboConfig);
    const autoEnglishName = (await lookUp(name)) || (keyword ? await lookUp(`${keyword} ${name}`) : '');

    const form = getState().ui.editMenuPage;
    if (isClosed() || form.primaryName.value !== name) return;
    dispatch(actionsEditMenuPage.setEditMenuPage(fillEnglishName(form, autoEnglishName)));
  };

/** Returns a function that translates the item's name in the form, and whether it is running. */
export function useItemTranslation() {
  const dispatch = useAppDispatch();
  const isUnmounted = useUnmountCheck();
  const {getEnglishTranslation, isLoading} = useTranslation();
  return [() => void dispatch(translateName(getEnglishTranslation, isUnmounted)), isLoading] as const;
}
