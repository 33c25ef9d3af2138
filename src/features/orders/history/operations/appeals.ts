import {getComplainsOptimizeEnabled} from '@/config/flags';
import {selectComplains} from '@/features/orders/order/complainSelectors';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetComplainsQuery} from '@/services/graphql/types.generated';
import type {AnswerPart} from '@/store/answerPart';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventAppeals} from '../state/appeals';

const PAGE_SIZE = 20;

type Page = {token?: string; refresh: boolean};
type ComplainPage = AnswerPart<GetComplainsQuery, ['my', 'complains']>;

/** Nothing when the answer has no list, or the user has left. Fails without a popup. */
const fetchPage =
  (publicId: string, {token, refresh}: Page): AppThunk<Promise<ComplainPage | undefined>> =>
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

/** Customers' complaints about the orders of a shop, named by its public id, and how its appeals stand. */
export const actionsAppeals = {
  /** Loads the first page. `refresh`: somebody looks at them. */
  getComplains:
    (shop: string, refresh: boolean): AppThunk<Promise<void>> =>
    async dispatch => {
      const page = await dispatch(fetchPage(shop, {refresh}));
      if (page) dispatch(eventAppeals.setComplains({shop, complains: page.data, pageToken: page.nextPage ?? ''}));
    },

  loadMoreComplains:
    (shop: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const selectToken = () => getState().appeals.lists[shop]?.pageToken;
      const token = selectToken();
      if (!token) return;
      const page = await dispatch(fetchPage(shop, {token, refresh: false}));
      // The list may have been loaded anew, or have this page already.
      if (!page || selectToken() !== token) return;
      const complains = [...selectComplains(getState(), shop), ...page.data];
      dispatch(eventAppeals.setComplains({shop, complains, pageToken: page.nextPage ?? ''}));
    },
};
