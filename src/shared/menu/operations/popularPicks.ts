/*
 * Loads a shop's popular items and keeps the menu's extra group in step with the answer. A failure
 * is held back until the store is updated and then thrown to the caller. If the store no longer
 * holds this shop's menu by then, it isn't changed.
 */
import {execPromise} from '@/base/execPromise';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetPopularItemsQuery} from '@/services/graphql/types.generated';
import type {ResponsePart} from '@/store/responsePart';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {holdsMenuOf} from '../heldMenu';
import {createPopularPicksGroup, PopularPicksId} from '../pseudoGroups';
import {eventMenu, type PopularPick} from '../state/menu';

/** Puts items without a photo first, so that staff add one. */
function sortPicks(picks: PopularPick[]): PopularPick[] {
  // Sorts a copy, because `sort` works in place and the array belongs to the server's answer.
  const bySeq = [...picks].sort((one, other) => one.seq - other.seq);
  const hasPhoto = ({item}: PopularPick) => Boolean(item.image?.smallUrl);
  // Both halves keep the order by `seq`: with photos on 1 and 3 but not on 2, the result is 2, 1,
  // 3.
  return [...bySeq.filter(pick => !hasPhoto(pick)), ...bySeq.filter(hasPhoto)];
}

/**
 * Loads the items that customers order most into the group "PopularPicks". Without any, or after a failure, the group
 * disappears.
 */
export const getPopularMenuPick =
  ({
    userId,
    businessId,
    businessChecker,
    size,
  }: {
    userId?: number;
    businessId: number;
    businessChecker?: string | null;
    size: number;
  }): AppThunk<Promise<ResponsePart<GetPopularItemsQuery, ['my', 'menu', 'popularItems']> | undefined>> =>
  async (dispatch, getState) => {
    // Without a user or a checker nothing is requested, and an existing group stays.
    if (!userId || !businessChecker) return;
    return whileFetching(dispatch, eventMenu.isPopularPicksFetching, async () => {
      const [response, failure] = await execPromise(
        getGraphqlSdk().getPopularItems({userId, businessId, businessChecker, size}),
      );
      const popularItems = response?.my.menu?.popularItems;
      if (holdsMenuOf(getState(), businessId)) {
        // After a failure `popularItems` is undefined, so it takes the same path as an empty list.
        if (popularItems?.data.length) {
          // The group's ids keep the server's order; only the picks stored below are sorted.
          const menuGroup = createPopularPicksGroup(popularItems.data.map(({item}) => item.id));
          dispatch(eventMenu.createUpdateMenuGroupById({groupId: PopularPicksId, menuGroup}));
          dispatch(eventMenu.setPopularPicks(sortPicks(popularItems.data)));
        } else {
          dispatch(eventMenu.removemenuGroupById({id: PopularPicksId}));
        }
      }
      if (failure) throw failure;
      return required(popularItems);
    });
  };
