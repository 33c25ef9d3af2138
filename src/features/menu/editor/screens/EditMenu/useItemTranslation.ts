import {getComboKeyword, getExpatTranslationCokeMenuEnabled} from '@/shared/promotions/combos';
import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {fillEnglishName} from '../../namedForm';
import {actionsEditMenuPage} from '../../state/editMenuPage';
import {useTranslation} from '../../translation';
import {useIsUnmounted} from '../../useIsUnmounted';

/** The platform may know a partner's combo only by its whole name. */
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

/** Gives the form the English for the item's name. */
export function useItemTranslation() {
  const dispatch = useAppDispatch();
  const isUnmounted = useIsUnmounted();
  const {getEnglishTranslation, isLoading} = useTranslation();
  return [() => void dispatch(translateName(getEnglishTranslation, isUnmounted)), isLoading] as const;
}
