import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {getEnglishMenuName, useTranslation} from '../../../editor/translation';
import {eventEditMenuGroupPage} from '../../state/editMenuGroupPage';

/** The translation may come when the field holds another name by then, or the form another group. */
const fileTranslation =
  (name: string, autoEnglishName: string): AppThunk =>
  (dispatch, getState) => {
    const {primaryName, previousPrimaryName, englishName} = getState().ui.editMenuGroupPage;
    if (primaryName.value !== name) return;
    const names = {primaryName: name, previousPrimaryName, englishName: englishName.value, autoEnglishName};
    dispatch(
      eventEditMenuGroupPage.setEditMenuGroupPage({
        englishName: {value: getEnglishMenuName(names)},
        previousPrimaryName: name,
        autoEnglishName,
      }),
    );
  };

/** Gives the form the English for the group's name. */
export function useNameTranslation() {
  const dispatch = useAppDispatch();
  const {getEnglishTranslation, isLoading} = useTranslation();
  const translate = async (name: string) => {
    dispatch(fileTranslation(name, name && (await getEnglishTranslation(name))));
  };
  return [translate, isLoading] as const;
}
