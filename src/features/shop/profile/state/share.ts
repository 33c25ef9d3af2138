/*
 * Stores what the share pages need: the link and message, and the frames for pictures. The two
 * come from different queries but share `value`, so each reducer changes its own part. A change of
 * shop clears both.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {GetFramesQuery, GetPromoteQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

type LinkAndMessage = ResponsePart<GetPromoteQuery, ['my', 'promote']>;
export type ShareTemplates = ResponsePart<GetFramesQuery, ['my', 'frames']>;

/** `shareTemplate`: the frames for pictures. */
type State = {value: Partial<LinkAndMessage> & {shareTemplate: ShareTemplates}; isFetching: boolean};

const initialState: State = {value: {shareTemplate: []}, isFetching: false};

const slice = createSlice({
  name: 'share',
  initialState,
  reducers: {
    setShare(state, {payload}: PayloadAction<LinkAndMessage | null | undefined>) {
      // `Object.assign` overwrites just the keys in the payload, and ignores null or undefined, so
      // the templates survive.
      Object.assign(state.value, payload);
    },
    setShareFetching: fieldSetters<State>().set('isFetching'),
    setShareTemplates(state, {payload}: PayloadAction<ShareTemplates | null | undefined>) {
      // Null keeps the old templates, but an empty list replaces them.
      if (payload) state.value.shareTemplate = payload;
    },
  },
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventShare = slice.actions;
export default slice.reducer;
