import type {AppThunk} from '@/store/types';
import {eventNavigationStore} from '../state/navigationStore';

export const actionsNavigation = {
  setCurrentScreen:
    (name: string): AppThunk =>
    dispatch => {
      dispatch(eventNavigationStore.setCurrentScreen(name));
    },
};
