import {createSlice} from '@reduxjs/toolkit';

import type {MenuItem} from '@/shared/menu/menuRecords';
import type {PartnerComboConfig} from '@/shared/promotions/state/partnerPromotion';
import {mergeFields} from '@/store/pageForm';

/** What a combo takes from the items that it is made of. */
export type ComboPart = Pick<
  MenuItem,
  'name' | 'description' | 'photo' | 'price' | 'selfPickupAvailable' | 'selfPickupPrice'
>;

export type ComboPromotionPage = {
  /** The restaurant's own item of the combo. */
  menu?: MenuItem;
  /** The partner's items in it, each as often as it is sold with the other. */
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
