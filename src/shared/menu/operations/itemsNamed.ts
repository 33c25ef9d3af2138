import {isNotFound} from '@/services/graphql/errors';
import type {AppThunk} from '@/store/types';
import type {MenuItem} from '../menuRecords';
import {actionsMenuLoading} from './actionsMenuLoading';

/**
 * The items of these groups that have one of the names, whole, as the server has them now. For those who look for what
 * was made a moment ago: the menu's search lags behind.
 */
export const readItemsNamed =
  (businessId: number, groupIds: readonly string[], names: readonly string[]): AppThunk<Promise<MenuItem[]>> =>
  async dispatch => {
    const readGroup = async (groupId: string) => {
      try {
        return await dispatch(actionsMenuLoading.readMenuItems(businessId, groupId));
      } catch (failure) {
        // Somebody has deleted the group.
        if (isNotFound(failure)) return [];
        throw failure;
      }
    };
    const groups = await Promise.all([...new Set(groupIds)].map(readGroup));
    const matches = groups.flat().filter(({name}) => names.includes(name.primary));
    const ids = [...new Set(matches.map(({id}) => id))];
    return Promise.all(ids.map(id => dispatch(actionsMenuLoading.getSingleMenuItemById(id, businessId))));
  };
