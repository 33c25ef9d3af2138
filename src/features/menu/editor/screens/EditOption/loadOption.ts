import {execPromise} from '@/base/execPromise';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import type {OptionSubject} from './optionForm';

/** The edited option as the server has it now. Nothing when it doesn't come. */
export const loadOption =
  ({option, restaurantId: businessId}: OptionSubject): AppThunk<Promise<MenuOption | undefined>> =>
  async (dispatch, getState) => {
    const userId = selectUserId(getState());
    if (!option || !userId) return undefined;
    const load = actionsMenuOption.getMenuPropertyById({userId, businessId, id: option.id});
    const [loaded] = await execPromise(dispatch(load));
    return loaded;
  };
