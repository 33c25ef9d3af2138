import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {AvailablePartnerFragmentFragment, GetItemsByPartnerIdQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

/** A quick menu: an item that a partner brand has prepared for shops. */
export type PartnerItem = ResponsePart<GetItemsByPartnerIdQuery, ['my', 'menu', 'itemsByPartner', number]>;
/** A partner brand. `menus`: its quick menus, absent until they are loaded. */
export type Partner = AvailablePartnerFragmentFragment & {menus?: PartnerItem[]};

/** `value`: all partner brands. */
type State = {value: Partner[]; isFetching: boolean};

const initialState: State = {value: [], isFetching: false};
const {set, setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'partnerMenu',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setPartners: setIfGiven('value'),
    setPartnerMenu({value}, {payload}: PayloadAction<{index: number; data: PartnerItem[]}>) {
      const partner = value[payload.index];
      if (partner) partner.menus = payload.data;
    },
  },
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventPartnerMenu = slice.actions;
export default slice.reducer;
