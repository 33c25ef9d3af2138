import {getComplainsOptimizeEnabled} from '@/config/flags';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetComplainsQuery} from '@/services/graphql/types.generated';
import type {AnswerPart} from '@/store/answerPart';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventAppeals} from '../state/appeals';

const PAGE_SIZE = 20;

type Page = {token?: string; refresh: boolean};
type ComplainPage = AnswerPart<GetComplainsQuery, ['my', 'complains']>;

const selectPublicId = ({restaurant}: RootState) => restaurant.value?.businessInformation.publicId;

/** Nothing when the answer has no list, or when another business is managed by now. Fails without a popup. */
const fetchPage =
  ({token, refresh}: Page, complaint: string): AppThunk<Promise<ComplainPage | undefined>> =>
  async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'User id not found');
    const publicId = selectPublicId(getState());
    if (!publicId) throw new Error(complaint);
    const wanted = {
      publicId,
      page: {size: PAGE_SIZE, ...(token && {token})},
      ...(getComplainsOptimizeEnabled() && {refresh}),
    };
    const {my} = await whileFetching(dispatch, eventAppeals.setIsFetching, () =>
      getGraphqlSdk().getComplains({userId, in: wanted}),
    );
    return selectPublicId(getState()) === publicId ? (my?.complains ?? undefined) : undefined;
  };

/** Customers' complaints about orders, and how the shop's appeals stand. */
export const actionsAppeals = {
  /** Loads the first page of the complaints about the business being managed. `refresh`: somebody looks at them. */
  getComplains:
    (refresh: boolean): AppThunk<Promise<void>> =>
    async dispatch => {
      const page = await dispatch(fetchPage({refresh}, 'Business Id is not found'));
      if (!page) return;
      dispatch(eventAppeals.setComplains(page.data));
      dispatch(eventAppeals.setPageToken(page.nextPage ?? ''));
    },

  loadMoreComplains: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const selectToken = () => getState().appeals.pageToken;
    const token = selectToken();
    if (!token) return;
    const page = await dispatch(fetchPage({token, refresh: false}, 'publicId not found'));
    // The list may have been loaded anew, or have this page already.
    if (!page || selectToken() !== token) return;
    dispatch(eventAppeals.appendComplains(page.data));
    dispatch(eventAppeals.setPageToken(page.nextPage ?? ''));
  },
};
