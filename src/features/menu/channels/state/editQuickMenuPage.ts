import {createSlice} from '@reduxjs/toolkit';

import type {MenuMultiChannelPrice} from '@/features/menu/editor/state/editMenuPage';
import {type Field, mergeFields} from '@/store/formFields';
import type {WaysToSell} from '../components/MenuPrice';

/** A quick menu in the form. */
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
  /** The store front price, if the shop has a point of sale. */
  customMultiChannels: MenuMultiChannelPrice[];
};

/** The form that puts quick menus on the menu. */
export type EditQuickMenuPage = {
  quickMenuItems: QuickMenuFormItem[];
  menuGroupIds: Field<string[]>;
  /** Whether the explanation of the prices is open. */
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
