import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {fillEnglishName} from '../../../editor/namedForm';
import {useTranslation} from '../../../editor/translation';
import {eventEditMenuGroupPage} from '../../state/editMenuGroupPage';

/** The translation may come when the field holds another name by then, or the form another group. */
const storeTranslation =
  (name: string, autoEnglishName: string): AppThunk =>
  (dispatch, getState) => {
    const page = getState().ui.editMenuGroupPage;
    if (page.primaryName.value !== name) return;
    dispatch(eventEditMenuGroupPage.setEditMenuGroupPage(fillEnglishName(page, autoEnglishName)));
  };

/** Gives the form the English for the group's name. */
export function useFillEnglishName() {
  const dispatch = useAppDispatch();
  const {getEnglishTranslation, isLoading} = useTranslation();
  const translate = async (name: string) => {
    dispatch(storeTranslation(name, name && (await getEnglishTranslation(name))));
  };
  return [translate, isLoading] as const;
}
