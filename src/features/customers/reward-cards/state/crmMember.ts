/*
 * Keeps two paged lists in the store: the members, and the point history of one member. Each has
 * its rows, a token for the next page and a flag for a running request. No reducer links these
 * three, so the caller has to dispatch rows, token and flag separately for each page.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {CrmCardFieldsFragment, CrmPointHistoryFieldsFragment} from '@/services/graphql/types.generated';
import {shopChanged} from '@/store/shopChanged';

type State = {
  value: {
    /** The loaded members. */
    member: CrmCardFieldsFragment[];
    /** The server's token for the next page of members. */
    nextMember?: string | null;
    crmMemberFetching: boolean;
    /** The point history of one member. */
    memberHistory: CrmPointHistoryFieldsFragment[];
    nextMemberHistory?: string | null;
    /** True while the history loads. */
    isFetching: boolean;
  };
};

const initialState: State = {value: {member: [], crmMemberFetching: false, memberHistory: [], isFetching: false}};

const slice = createSlice({
  name: 'crmMember',
  initialState,
  reducers: {
    /** Replaces the members. */
    getMember({value}, {payload}: PayloadAction<CrmCardFieldsFragment[]>) {
      // `value` is itself an Immer draft, so setting its fields is recorded; reassigning the
      // destructured name would change nothing.
      value.member = payload;
    },
    appendMember({value}, {payload}: PayloadAction<CrmCardFieldsFragment[]>) {
      // Doesn't look for duplicates: a page dispatched twice is listed twice.
      value.member.push(...payload);
    },
    setNextMember({value}, {payload}: PayloadAction<string | null | undefined>) {
      value.nextMember = payload;
    },
    setCRMMemberFetching({value}, {payload}: PayloadAction<boolean>) {
      value.crmMemberFetching = payload;
    },
    /** Replaces the history. */
    getMemberHistory({value}, {payload}: PayloadAction<CrmPointHistoryFieldsFragment[]>) {
      // The state doesn't hold whose history this is, so a former member's rows stay until they
      // are replaced here.
      value.memberHistory = payload;
    },
    appendMemberHistory({value}, {payload}: PayloadAction<CrmPointHistoryFieldsFragment[]>) {
      value.memberHistory.push(...payload);
    },
    setNextMemberHistory({value}, {payload}: PayloadAction<string | null | undefined>) {
      value.nextMemberHistory = payload;
    },
    setCRMHistoryFetching({value}, {payload}: PayloadAction<boolean>) {
      value.isFetching = payload;
    },
  },
  // Drops both lists along with their tokens and flags.
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventCrmMember = slice.actions;
export default slice.reducer;
