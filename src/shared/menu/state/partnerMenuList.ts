import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {ComboItemsWithGroupFragment} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import {shopChanged} from '@/store/shopChanged';

/** `value`: the shop's own items that were made from the quick menus of one partner brand, by menu group. */
type State = {partnerId?: string; value: ComboItemsWithGroupFragment[]; isFetching: boolean};

const initialState: State = {value: [], isFetching: false};
const noGroups: State['value'] = [];
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'partnerMenuList',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setPartnerMenuList(state, {payload}: PayloadAction<{partnerId: string; value: State['value']}>) {
      state.partnerId = payload.partnerId;
      state.value = payload.value;
    },
  },
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

/** Selects the items of this partner, if the store has them. */
export const selectPartnerMenuGroups =
  (partnerId: string | undefined) =>
  ({partnerMenuList}: {partnerMenuList: State}): State['value'] =>
    partnerMenuList.partnerId === partnerId ? partnerMenuList.value : noGroups;

export const eventPartnerMenuList = slice.actions;
export default slice.reducer;
