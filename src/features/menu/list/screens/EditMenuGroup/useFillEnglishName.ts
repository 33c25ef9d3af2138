import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {fillEnglishName} from '../../../editor/namedForm';
import {useTranslation} from '../../../editor/translation';
import {eventEditMenuGroupPage} from '../../state/editMenuGroupPage';

/** Stores the translation of `name`, unless the form has another name by now. */
const storeTranslation =
  (name: string, autoEnglishName: string): AppThunk =>
  (dispatch, getState) => {
    const form = getState().ui.editMenuGroupPage;
    if (form.primaryName.value !== name) return;
    dispatch(eventEditMenuGroupPage.setEditMenuGroupPage(fillEnglishName(form, autoEnglishName)));
  };

/** Returns a function that translates the group's name in the form, and whether it is running. */
export function useFillEnglishName() {
  const dispatch = useAppDispatch();
  const {getEnglishTranslation, isLoading} = useTranslation();
  const translate = async (name: string) => {
    dispatch(storeTranslation(name, name && (await getEnglishTranslation(name))));
  };
  return [translate, isLoading] as const;
}
