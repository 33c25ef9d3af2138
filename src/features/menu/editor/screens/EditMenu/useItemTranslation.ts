import {getComboKeyword, getExpatTranslationCokeMenuEnabled} from '@/shared/promotions/combos';
import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {fillEnglishName} from '../../namedForm';
import {actionsEditMenuPage} from '../../state/editMenuPage';
import {useTranslation} from '../../translation';
import {useIsUnmounted} from '../../useIsUnmounted';

/**
 * Translates the name, and puts the result into the form. The platform may only know a combo by its full name with the
 * partner's keyword.
 */
const translateName =
  (lookUp: (name: string) => Promise<string>, isClosed: () => boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const pageBefore = getState().ui.editMenuPage;
    const name = pageBefore.primaryName.value;
    const isCombo = pageBefore.isComboMenu && getExpatTranslationCokeMenuEnabled();
    const keyword = isCombo && getComboKeyword('th', pageBefore.comboConfig);
    const autoEnglishName = (await lookUp(name)) || (keyword ? await lookUp(`${keyword} ${name}`) : '');

    const page = getState().ui.editMenuPage;
    if (isClosed() || page.primaryName.value !== name) return;
    dispatch(actionsEditMenuPage.setEditMenuPage(fillEnglishName(page, autoEnglishName)));
  };

/** Returns a function that translates the item's name in the form, and whether it is running. */
export function useItemTranslation() {
  const dispatch = useAppDispatch();
  const isUnmounted = useIsUnmounted();
  const {getEnglishTranslation, isLoading} = useTranslation();
  return [() => void dispatch(translateName(getEnglishTranslation, isUnmounted)), isLoading] as const;
}
