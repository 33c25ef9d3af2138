import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {fillEnglishName} from '../../namedForm';
import {eventEditOptionPage} from '../../state/editOptionPage';
import {useTranslation} from '../../translation';

/** The translation may come when the field holds another name by then. An English name that was entered stays. */
const storeTranslation =
  (name: string, autoEnglishName: string): AppThunk =>
  (dispatch, getState) => {
    const page = getState().ui.editOptionPage;
    if (page.primaryName.value !== name) return;
    dispatch(eventEditOptionPage.setEditOptionPage(fillEnglishName(page, autoEnglishName)));
  };

/** Gives the form the English for the option's name. */
export function useFillEnglishName() {
  const dispatch = useAppDispatch();
  const {getEnglishTranslation, isLoading} = useTranslation();
  const translate = async (name: string) => {
    dispatch(storeTranslation(name, await getEnglishTranslation(name)));
  };
  return [translate, isLoading] as const;
}
