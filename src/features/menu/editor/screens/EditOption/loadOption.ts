/*
 * Fetches one option of a shop by its id, with the user id read from the state when the thunk is
 * dispatched.
 */
import type {MenuOption} from '@/shared/menu/menuRecords';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';

export const loadOption =
  (id: string, businessId: number): AppThunk<Promise<MenuOption>> =>
  async (dispatch, getState) =>
    dispatch(actionsMenuOption.getMenuPropertyById({userId: requireUserId(getState()), businessId, id}));
