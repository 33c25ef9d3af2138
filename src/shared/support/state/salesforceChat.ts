import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {GetMyPreChatReportClaimQuery, MyPreChatQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';

/** Data that support gets with a report about an order's rider, or about a claim. */
type RiderReport = ResponsePart<MyPreChatQuery, ['my', 'preChat', 'reportRider']>;
type ClaimReport = ResponsePart<GetMyPreChatReportClaimQuery, ['my', 'preChat', 'reportClaim']>;

/** `customerChatId`: made by the chat's screen for each chat, and sent to the chat service. */
type State = {
  isFetching: boolean;
  value: {customerChatId?: string; preChat: {reportRider: RiderReport; reportClaim: ClaimReport}};
};

const initialState: State = {
  isFetching: false,
  value: {preChat: {reportRider: [], reportClaim: {orderStatusLog: [], data: []}}},
};

const slice = createSlice({
  name: 'salesforceChat',
  initialState,
  reducers: {
    setCustomerChatId({value}, {payload}: PayloadAction<string | undefined>) {
      value.customerChatId = payload;
    },
    /** Only clears `customerChatId`. */
    resetSalesforceChat({value}) {
      delete value.customerChatId;
    },
    setPreChatReportRider({value}, {payload}: PayloadAction<RiderReport>) {
      value.preChat.reportRider = payload;
    },
    setPreChatReportClaim({value}, {payload}: PayloadAction<ClaimReport>) {
      value.preChat.reportClaim = payload;
    },
    setPreChatFetching: fieldSetters<State>().set('isFetching'),
  },
});

export const eventSalesforceChat = slice.actions;
export default slice.reducer;
