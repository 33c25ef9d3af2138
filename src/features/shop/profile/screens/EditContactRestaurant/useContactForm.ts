import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsEditContactPage, type EditContactPage} from '../../state/editContactPage';

/** The form, and what the user's edits go through. */
export function useContactForm() {
  const dispatch = useAppDispatch();
  const form = useAppSelector(({ui}) => ui.editContactPage);
  const change = (edit: Partial<EditContactPage>) =>
    void dispatch(actionsEditContactPage.setEditContactPage({...edit, changed: true}));
  return [form, change] as const;
}
