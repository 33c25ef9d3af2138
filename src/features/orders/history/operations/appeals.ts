import {getComplainsOptimizeEnabled} from '@/config/flags';
import {selectComplains} from '@/features/orders/order/complainSelectors';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetComplainsQuery} from '@/services/graphql/types.generated';
import {requireUserId} from '@/store/requireUserId';
import type {ResponsePart} from '@/store/responsePart';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventAppeals} from '../state/appeals';

const PAGE_SIZE = 20;

type PageRequest = {token?: string; refresh: boolean};
type ComplainPage = ResponsePart<GetComplainsQuery, ['my', 'complains']>;

/** Loads a page. Returns undefined if the response has no list, or if the user has signed out meanwhile. */
const fetchPage =
  (publicId: string, {token, refresh}: PageRequest): AppThunk<Promise<ComplainPage | undefined>> =>
  async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'User id not found');
    const isStillSignedIn = createSameUserCheck();
    const input = {
      publicId,
      page: {size: PAGE_SIZE, ...(token && {token})},
      ...(getComplainsOptimizeEnabled() && {refresh}),
    };
    const {my} = await whileFetching(dispatch, eventAppeals.setIsFetching, () =>
      getGraphqlSdk().getComplains({userId, in: input}),
    );
    return isStillSignedIn() ? (my?.complains ?? undefined) : undefined;
  };

/** The customers' complaints about a shop's orders, with the state of its appeals. `publicId`: the shop's. */
export const actionsAppeals = {
  /**
   * Loads the first page. `refresh`: sent to the server. True if staff see the list, false if they only see its count.
   */
  getComplains:
    (publicId: string, refresh: boolean): AppThunk<Promise<void>> =>
    async dispatch => {
      const page = await dispatch(fetchPage(publicId, {refresh}));
      if (!page) return;
      dispatch(
        eventAppeals.setComplains({shopPublicId: publicId, complains: page.data, pageToken: page.nextPage ?? ''}),
      );
    },

  loadMoreComplains:
    (publicId: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const selectToken = () => getState().appeals.lists[publicId]?.pageToken;
      const token = selectToken();
      if (!token) return;
      const page = await dispatch(fetchPage(publicId, {token, refresh: false}));
      // Drop the page if the list was loaded again meanwhile, or if it has this page already.
      if (!page || selectToken() !== token) return;
      const complains = [...selectComplains(getState(), publicId), ...page.data];
      dispatch(eventAppeals.setComplains({shopPublicId: publicId, complains, pageToken: page.nextPage ?? ''}));
    },
};
