import {createSlice} from '@reduxjs/toolkit';

import type {MenuMultiChannelPrice} from '@/features/menu/editor/state/editMenuPage';
import {type Field, mergeFields} from '@/store/pageForm';

/** A partner's preset item on its way to the menu. */
export type QuickMenuFormItem = {
  id: string;
  partnerId: string;
  photoUrl: string;
  photoId?: string;
  primaryName: Field<string>;
  englishName: Field<string>;
  primaryDescription: Field<string>;
  englishDescription: Field<string>;
  onlinePrice: Field<string>;
  offlinePrice: Field<string>;
  selfPickupPrice?: Field<string>;
  multiChannels: MenuMultiChannelPrice[];
  /** Prices that stand beside the sales channels: the store front's. */
  customMultiChannels: MenuMultiChannelPrice[];
  deliveryAvailable?: boolean;
  selfPickupAvailable?: boolean;
  offlineAvailable?: boolean;
};

export type EditQuickMenuPage = {
  isFetching: boolean;
  quickMenuItems: QuickMenuFormItem[];
  menuGroupIds: Field<string[]>;
  visibleMultiChannelDescriptionModal: boolean;
};

const initialState: EditQuickMenuPage = {
  isFetching: false,
  quickMenuItems: [],
  menuGroupIds: {value: []},
  visibleMultiChannelDescriptionModal: false,
};

const slice = createSlice({
  name: 'editQuickMenuPage',
  initialState,
  reducers: {setEditQuickMenuPage: mergeFields<EditQuickMenuPage>(), resetEditQuickMenuPage: () => initialState},
});

export const eventEditQuickMenuPage = slice.actions;
export default slice.reducer;
