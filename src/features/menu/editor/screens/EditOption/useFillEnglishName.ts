import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {fillEnglishName} from '../../namedForm';
import {eventEditOptionPage} from '../../state/editOptionPage';
import {useTranslation} from '../../translation';

/**
 * Stores the translation of `name`, unless the form has another name by now. An English name that staff have typed
 * stays.
 */
const storeTranslation =
  (name: string, autoEnglishName: string): AppThunk =>
  (dispatch, getState) => {
    const form = getState().ui.editOptionPage;
    if (form.primaryName.value !== name) return;
    dispatch(eventEditOptionPage.setEditOptionPage(fillEnglishName(form, autoEnglishName)));
  };

/** Returns a function that translates the option's name in the form, and whether it is running. */
export function useFillEnglishName() {
  const dispatch = useAppDispatch();
  const {getEnglishTranslation, isLoading} = useTranslation();
  const translate = async (name: string) => {
    dispatch(storeTranslation(name, await getEnglishTranslation(name)));
  };
  return [translate, isLoading] as const;
}
