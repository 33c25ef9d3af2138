import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsEditMenuPage, type EditMenuPage} from './state/editMenuPage';

/** Returns these fields of the item editor's form. The component only renders again if one of them changes. */
export const useItemFormFields = <Name extends keyof EditMenuPage>(...names: Name[]) =>
  useAppSelector(
    ({ui}) => Object.fromEntries(names.map(name => [name, ui.editMenuPage[name]])) as Pick<EditMenuPage, Name>,
  );

export function useChangeItemForm() {
  const dispatch = useAppDispatch();
  return (change: Partial<EditMenuPage>) => void dispatch(actionsEditMenuPage.setEditMenuPage(change));
}
