import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {eventEditOptionPage} from '../../state/editOptionPage';
import {useTranslation} from '../../translation';

/** The translation may come when the field holds another name by then. An English name that was entered stays. */
const fileTranslation =
  (name: string, autoEnglishName: string): AppThunk =>
  (dispatch, getState) => {
    const {primaryName, englishName} = getState().ui.editOptionPage;
    if (primaryName.value !== name) return;
    const value = englishName.value || autoEnglishName;
    dispatch(eventEditOptionPage.setEditOptionPage({autoEnglishName, englishName: {value}}));
  };

/** Gives the form the English for the option's name. */
export function useNameTranslation() {
  const dispatch = useAppDispatch();
  const {getEnglishTranslation, isLoading} = useTranslation();
  const translate = async (name: string) => {
    dispatch(fileTranslation(name, await getEnglishTranslation(name)));
  };
  return [translate, isLoading] as const;
}
