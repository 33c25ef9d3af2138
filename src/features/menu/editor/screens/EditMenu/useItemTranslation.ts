import {getComboKeyword, getExpatTranslationCokeMenuEnabled} from '@/shared/promotions/combos';
import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {actionsEditMenuPage} from '../../state/editMenuPage';
import {useTranslation} from '../../translation';
import {useIsClosed} from '../../useIsClosed';

/** The platform may know a partner's combo only by its whole name. */
const translateName =
  (lookUp: (name: string) => Promise<string>, isClosed: () => boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const asked = getState().ui.editMenuPage;
    const name = asked.primaryName.value;
    const isCombo = asked.isComboMenu && getExpatTranslationCokeMenuEnabled();
    const keyword = isCombo && getComboKeyword('th', asked.comboConfig);
    const autoEnglishName = (await lookUp(name)) || (keyword ? await lookUp(`${keyword} ${name}`) : '');

    // What was typed while the answer was on its way is newer than the answer.
    const {primaryName, englishName} = getState().ui.editMenuPage;
    if (isClosed() || primaryName.value !== name) return;
    const isNewer = englishName.value !== asked.englishName.value;
    const value = isNewer ? englishName.value : asked.englishName.value || autoEnglishName;
    dispatch(actionsEditMenuPage.setEditMenuPage({autoEnglishName, englishName: {value}}));
  };

/** Gives the form the English for the item's name. */
export function useItemTranslation() {
  const dispatch = useAppDispatch();
  const isClosed = useIsClosed();
  const {getEnglishTranslation, isLoading} = useTranslation();
  return [() => void dispatch(translateName(getEnglishTranslation, isClosed)), isLoading] as const;
}
