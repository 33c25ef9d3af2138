import {createSlice} from '@reduxjs/toolkit';

import type {MenuMultiChannelPrice} from '@/features/menu/editor/state/editMenuPage';
import {type Field, mergeFields} from '@/store/pageForm';
import type {WaysToSell} from '../components/MenuPrice';

/** A partner's preset item on its way to the menu. */
export type QuickMenuFormItem = WaysToSell & {
  id: string;
  partnerId: string;
  photoUrl: string;
  photoId?: string;
  primaryName: Field<string>;
  englishName: Field<string>;
  primaryDescription: Field<string>;
  englishDescription: Field<string>;
  multiChannels: MenuMultiChannelPrice[];
  /** Prices that stand beside the sales channels: the store front's. */
  customMultiChannels: MenuMultiChannelPrice[];
};

export type EditQuickMenuPage = {
  quickMenuItems: QuickMenuFormItem[];
  menuGroupIds: Field<string[]>;
  visibleMultiChannelDescriptionModal: boolean;
};

const initialState: EditQuickMenuPage = {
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
