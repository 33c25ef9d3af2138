import {useLayoutEffect} from 'react';
import {useGuardBelow} from './guardUncovered';
import {createPresenceStore} from './presenceStore';
import {useIsPageInFront} from './useIsPageInFront';

const dialogs = createPresenceStore();

export const useIsDialogOpen = dialogs.useIsAny;

/** Returns whether an open dialog shows now. It hides while another page covers the page that opened it. */
export function useIsDialogVisible(isOpen = true): boolean {
  const visible = useIsPageInFront() && isOpen;
  useGuardBelow(visible);
  useLayoutEffect(() => (visible ? dialogs.add() : undefined), [visible]);
  return visible;
}
