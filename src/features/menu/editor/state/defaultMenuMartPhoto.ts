import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {GetDefaultPhotoQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

export type DefaultPhotoPage = ResponsePart<GetDefaultPhotoQuery, ['my', 'photo']>;

/** A photo that the platform offers for grocery items. */
export type DefaultPhoto = DefaultPhotoPage['data'][number];

export type ChooseDefaultPhoto = (url: string | undefined, photo: DefaultPhoto) => void;

/** The photos that fit the name of the item in the editor. */
type State = {
  /** The first page, shown beside the item's own photo. */
  previewData: DefaultPhotoPage;
  /** All loaded pages, for the full list. */
  value: DefaultPhotoPage;
  /** The search text. */
  q: string;
  isFetching: boolean;
  /** Number of the newest search. Responses to earlier searches are stale, and are dropped. */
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
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventDefaultMenuMartPhoto = slice.actions;
export default slice.reducer;
