import {createSlice} from '@reduxjs/toolkit';

import type {GetPartnerComboPromotionConfigQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';

/** The names and texts for combos with a partner brand. */
export type PartnerComboConfig = ResponsePart<GetPartnerComboPromotionConfigQuery, ['my', 'comboPromotion', number]>;

/** `value`: undefined until it is loaded. */
type State = {value?: PartnerComboConfig[]};

const initialState: State = {};
const {setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'partnerPromotion',
  initialState,
  reducers: {setPartnerPromotionConfig: setIfGiven('value')},
});

export const eventPartnerPromotion = slice.actions;
export default slice.reducer;
