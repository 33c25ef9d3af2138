import {createSlice} from '@reduxjs/toolkit';

import type {MenuItem} from '@/shared/menu/menuRecords';
import type {PartnerComboConfig} from '@/shared/promotions/state/partnerPromotion';
import {mergeFields} from '@/store/formFields';

export type ComboPart = Pick<
  MenuItem,
  'name' | 'description' | 'photo' | 'price' | 'selfPickupAvailable' | 'selfPickupPrice'
>;

export type ComboPromotionPage = {
  /** The shop's own item in the combo. */
  menu?: MenuItem;
  /** The items of the partner brand in the combo. An item can be there twice. */
  partnerMenu: ComboPart[];
  partnerConfig?: PartnerComboConfig & {partnerId?: string};
  error: {errNoMenu: boolean; errNoPartnerMenu: boolean};
};

const initialState: ComboPromotionPage = {partnerMenu: [], error: {errNoMenu: false, errNoPartnerMenu: false}};

const slice = createSlice({
  name: 'comboPromotionPage',
  initialState,
  reducers: {setComboPromotionPage: mergeFields<ComboPromotionPage>(), resetComboPromotionPage: () => initialState},
});

export const actionsComboPromotionPage = slice.actions;
export default slice.reducer;
