import {createSlice} from '@reduxjs/toolkit';

import type {GetPartnerComboPromotionConfigQuery} from '@/services/graphql/types.generated';

import type {AnswerPart} from '@/store/answerPart';
import {fieldSetters} from '@/store/fieldSetters';

/** How a partner brand's combo promotions are named and shown. */
export type PartnerComboConfig = AnswerPart<GetPartnerComboPromotionConfigQuery, ['my', 'comboPromotion', number]>;

/** `value`: nothing until the server has told it. */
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
