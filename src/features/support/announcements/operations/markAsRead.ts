/*
 * Tells the server that staff have read a message in the managed shop's inbox. Nothing in the
 * store changes here, so callers update the list and the counts themselves.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {MarkAnnouncementAsReadMutation} from '@/services/graphql/types.generated';
import type {AppThunk, RootState} from '@/store/types';

/**
 * A given id wins over the managed shop's. The default replaces only undefined, and an id of 0
 * throws too.
 */
export function requireBusinessId(state: RootState, businessId = state.restaurant.value?.id): number {
  if (!businessId) throw new Error('restaurantId not found');
  return businessId;
}

export const markAsRead =
  (inboxMessageId: string): AppThunk<Promise<MarkAnnouncementAsReadMutation>> =>
  async (_, getState) => {
    const restaurantId = requireBusinessId(getState());
    return getGraphqlSdk().markAnnouncementAsRead({in: {inboxMessageId, restaurantId}}, {showDefaultAlert: false});
  };
