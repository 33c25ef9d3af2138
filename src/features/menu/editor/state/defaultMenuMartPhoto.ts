import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {GetDefaultPhotoQuery} from '@/services/graphql/types.generated';
import {anotherShop} from '@/store/anotherShop';
import type {AnswerPart} from '@/store/answerPart';
import {fieldSetters} from '@/store/fieldSetters';

export type DefaultPhotoPage = AnswerPart<GetDefaultPhotoQuery, ['my', 'photo']>;

export type DefaultPhoto = DefaultPhotoPage['data'][number];

/** What the photo browser does with a photo. */
export type ChooseDefaultPhoto = (url: string | undefined, photo: DefaultPhoto) => void;

/** Photos that the platform offers for grocery items. */
type State = {
  /** The first page, beside the item's own photo. */
  previewData: DefaultPhotoPage;
  /** Every page so far, for the photo browser. */
  value: DefaultPhotoPage;
  /** What was searched for. */
  q: string;
  isFetching: boolean;
  /** The search that may still fill the lists. Answers overtake each other. */
  newestSearch?: number;
};

const noPhotos: DefaultPhotoPage = {data: [], nextPage: ''};
const initialState: State = {previewData: noPhotos, value: noPhotos, q: '', isFetching: false};
const {set} = fieldSetters<State>();

const slice = createSlice({
  name: 'defaultMenuMartPhoto',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setDefaultPhoto(state, {payload}: PayloadAction<DefaultPhotoPage | null | undefined>) {
      if (payload) Object.assign(state, {previewData: payload, value: payload});
    },
    appendDefaultPhoto({value}, {payload}: PayloadAction<DefaultPhotoPage | null | undefined>) {
      if (!payload) return;
      value.data.push(...payload.data);
      value.nextPage = payload.nextPage;
    },
    setQ: set('q'),
    setNewestSearch: set('newestSearch'),
    resetDefaultPhoto: () => initialState,
  },
  extraReducers: builder => builder.addCase(anotherShop, () => initialState),
});

export const eventDefaultMenuMartPhoto = slice.actions;
export default slice.reducer;
