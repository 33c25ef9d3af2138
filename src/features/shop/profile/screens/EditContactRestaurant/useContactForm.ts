/*
 * Pairs the contact form in the store with a function that dispatches edits to it; `changed: true`
 * comes last, so it overrides a value in the edit.
 */
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsEditContactPage, type ContactForm} from '../../state/editContactPage';

export function useContactForm() {
  const dispatch = useAppDispatch();
  const form = useAppSelector(({ui}) => ui.editContactPage);
  const change = (edit: Partial<ContactForm>) =>
    void dispatch(actionsEditContactPage.setEditContactPage({...edit, changed: true}));
  return [form, change] as const;
}
