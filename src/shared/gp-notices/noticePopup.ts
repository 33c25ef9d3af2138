/*
 * Loads the notices about commission changes and records the user's action on one of them. Both
 * requests are RTK Query endpoints added to the shared `baseApi`. The query's variables identify
 * its cache entry, so a component that shows notices has to take them from `selectNoticeRequest`,
 * as the mutation does, or an acknowledged notice stays in its list.
 */
import {createSelector} from '@reduxjs/toolkit';

import {execPromise} from '@/base/execPromise';
import {TGenPopupMessageType} from '@/services/graphql/enums';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  GetNoticePopupQuery,
  GetNoticePopupQueryVariables,
  RecordPopupActionMutation,
  RecordPopupActionMutationVariables,
} from '@/services/graphql/types.generated';
import {baseApi} from '@/store/baseApi';
import {businessSelectors} from '@/store/businessSelectors';
import type {ResponsePart} from '@/store/responsePart';
import {selectUserId} from '@/store/selectUserId';
import {toQueryResult} from '@/store/toQueryResult';
import type {RootState} from '@/store/types';

/** A notice about a new commission rate. Shown until the user acknowledges it. */
export type GpNotice = ResponsePart<GetNoticePopupQuery, ['my', 'popup', 'popups', number]>;

/** Variables for the notices of all shops whose contracts the user may see. */
export const selectNoticeRequest = createSelector(
  [selectUserId, (state: RootState) => businessSelectors.businessesFilterPermission(state, 'CONTRACT_CONTRACT')],
  (userId, businesses): GetNoticePopupQueryVariables => ({
    userId: userId || 0,
    popupInput: {
      businessIds: businesses.map(({businessInformation}) => businessInformation.id),
      messageType: TGenPopupMessageType.GpChange,
    },
  }),
);

async function loadNotices(variables: GetNoticePopupQueryVariables): Promise<GpNotice[]> {
  const {my} = await getGraphqlSdk().getNoticePopup(variables);
  // A response without popups counts as an empty list, so successful query data is an array.
  return my.popup?.popups ?? [];
}

const noticeApi = baseApi.injectEndpoints({
  endpoints: build => ({
    getNoticePopup: build.query<GpNotice[], GetNoticePopupQueryVariables>({
      queryFn: variables => toQueryResult(() => loadNotices(variables)),
    }),
    acknowledgeNoticePopup: build.mutation<RecordPopupActionMutation, RecordPopupActionMutationVariables>({
      queryFn: variables => toQueryResult(() => getGraphqlSdk().recordPopupAction(variables)),
      // Removes the notice from the cache before the server responds. If the request fails, the notice returns.
      onQueryStarted: async ({in: {popupId}}, {dispatch, getState, queryFulfilled}) => {
        // Rebuilt from the state at this moment. If the user or the list of permitted shops has
        // changed since the query ran, the variables match another entry or none, and the old
        // entry keeps the notice.
        const request = selectNoticeRequest(getState() as RootState);
        const removal = dispatch(
          noticeApi.util.updateQueryData('getNoticePopup', request, notices => {
            // `findIndex` returns -1 for a notice that isn't in the list. Unchecked, `splice(-1,
            // 1)` would remove the last notice instead.
            const index = notices.findIndex(notice => notice.popupId === popupId);
            if (index >= 0) notices.splice(index, 1);
          }),
        );
        // `execPromise` yields the failure as the second element, so a failed request is handled
        // here by undoing the removal.
        const [, failure] = await execPromise(queryFulfilled);
        if (failure) removal.undo();
      },
    }),
  }),
});

export const {useGetNoticePopupQuery, useAcknowledgeNoticePopupMutation} = noticeApi;
