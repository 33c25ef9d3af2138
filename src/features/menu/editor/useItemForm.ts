import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsEditMenuPage, type ItemForm} from './state/editMenuPage';

/** Returns these fields of the item editor's form. The component only renders again if one of them changes. */
export const useItemFormFields = <Name extends keyof ItemForm>(...names: Name[]) =>
  useAppSelector(
    ({ui}) => Object.fromEntries(names.map(name => [name, ui.editMenuPage[name]])) as Pick<ItemForm, Name>,
  );

export function useChangeItemForm() {
  const dispatch = useAppDispatch();
  return (change: Partial<ItemForm>) => void dispatch(actionsEditMenuPage.setEditMenuPage(change));
}
