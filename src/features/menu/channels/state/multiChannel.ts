/*
 * Keeps the loaded sales channels of the current shop, together with the cursor for the next page.
 * Loads replace `value` as a whole, while the add, update and delete reducers patch the list in
 * place, so that a saved change shows without loading again.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {GetMultiChannelByIdQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

/** A sales channel. `menus`: its items, which are empty until `getMultiChannelById` loads them. */
export type MultiChannel = ResponsePart<GetMultiChannelByIdQuery, ['my', 'business', 'multiChannel']>;

/** `value`: the channels that are loaded so far. */
type State = {value?: {items?: MultiChannel[] | null; nextPage?: string | null}; isFetching: boolean};

const initialState: State = {isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'multiChannel',
  initialState,
  reducers: {
    setMultiChannel: set('value'),
    isFetching: set('isFetching'),
    // A new channel goes to the top. Without a list, it starts one that holds only this channel
    // and has no `nextPage`.
    addMultiChannel(state, {payload}: PayloadAction<MultiChannel>) {
      if (state.value?.items) state.value.items.unshift(payload);
      else state.value = {items: [payload]};
    },
    deleteMulitChannelById({value}, {payload}: PayloadAction<Pick<MultiChannel, 'id'>>) {
      const index = value?.items?.findIndex(({id}) => id === payload.id) ?? -1;
      // The check matters: `splice(-1, 1)` would remove the last channel if the id isn't in the
      // list.
      if (index >= 0) value?.items?.splice(index, 1);
    },
    updateMultiChannelById({value}, {payload}: PayloadAction<Pick<MultiChannel, 'id'> & {channel: MultiChannel}>) {
      const index = value?.items?.findIndex(({id}) => id === payload.id) ?? -1;
      // Replaces the whole channel at its position, so `payload.channel` must be complete. Fields
      // that it lacks are lost.
      if (index >= 0) value?.items?.splice(index, 1, payload.channel);
    },
    /** Unused. */
    resetMultiChannel: () => initialState,
  },
  // Otherwise the channels of the previous shop would stay in the list after a switch.
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventMultiChannel = slice.actions;
export default slice.reducer;
