import {execPromise} from '@/base/execPromise';
import {withinTime} from '@/base/withinTime';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import type {OptionSubject} from './optionForm';

const LONGEST_WAIT = 25_000;

/** The edited option as the server has it now. Nothing when it doesn't come. */
export const loadOption =
  ({option, restaurantId: businessId}: OptionSubject): AppThunk<Promise<MenuOption | undefined>> =>
  async (dispatch, getState) => {
    const userId = selectUserId(getState());
    if (!option || !userId) return undefined;
    const answer = dispatch(actionsMenuOption.getMenuPropertyById({userId, businessId, id: option.id}));
    const [loaded] = await execPromise(withinTime(answer, LONGEST_WAIT, 'No answer'));
    return loaded;
  };
