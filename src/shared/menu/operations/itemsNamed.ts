import {isNotFound} from '@/services/graphql/errors';
import type {AppThunk} from '@/store/types';
import type {MenuItem} from '../menuRecords';
import {menuItemLoading} from './menuItemLoading';

/**
 * Returns the full items with one of these names, from the server. Unlike the search, also finds items that were just
 * created.
 */
export const readItemsNamed =
  (businessId: number, groupIds: readonly string[], names: readonly string[]): AppThunk<Promise<MenuItem[]>> =>
  async dispatch => {
    const readGroup = async (groupId: string) => {
      try {
        return await dispatch(menuItemLoading.readMenuItems(businessId, groupId));
      } catch (failure) {
        // The group was deleted.
        if (isNotFound(failure)) return [];
        throw failure;
      }
    };
    const groups = await Promise.all([...new Set(groupIds)].map(readGroup));
    const matches = groups.flat().filter(({name}) => names.includes(name.primary));
    const ids = [...new Set(matches.map(({id}) => id))];
    return Promise.all(ids.map(id => dispatch(menuItemLoading.getSingleMenuItemById(id, businessId))));
  };
