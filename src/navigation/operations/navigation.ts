/*
 * Stores the name of the current screen through a thunk, which passes it on to the navigation
 * store's event.
 */
import type {AppThunk} from '@/store/types';
import {eventNavigationStore} from '../state/navigationStore';

export const actionsNavigation = {
  /** Only stores the name: doesn't navigate. */
  setCurrentScreen:
    (name: string): AppThunk =>
    dispatch => {
      dispatch(eventNavigationStore.setCurrentScreen(name));
    },
};
