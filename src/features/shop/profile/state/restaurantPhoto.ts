/*
 * Keeps the state of the photo page in the store: the chosen tab, whether the photo guide is
 * visible, and whether a photo is being saved.
 */
import {createSlice} from '@reduxjs/toolkit';

import {mergeFields} from '@/store/formFields';

/** The tabs of the photo page. */
export const EHeaderTab = {Roamly: 'Roamly', Kelvra: 'Kelvra'} as const;

type PhotoPageState = {
  isFetching: boolean;
  headerTab: keyof typeof EHeaderTab;
  visibleTakePhotoGuideBottomSheet: boolean;
};

const initialState: PhotoPageState = {
  isFetching: false,
  headerTab: EHeaderTab.Roamly,
  visibleTakePhotoGuideBottomSheet: false,
};

const slice = createSlice({
  name: 'restaurantPhotoPageState',
  initialState,
  reducers: {
    setRestaurantPhotoPageState: mergeFields<PhotoPageState>(),
    // Returns to the first tab, hides the guide and clears `isFetching`, whatever the state was
    // before.
    resetRestaurantPhotoPageState: () => initialState,
  },
});

export const eventRestaurantPhotoPageState = slice.actions;

/** Set it while a new photo is being saved. */
export const setPhotoFetching = (isFetching: boolean) => slice.actions.setRestaurantPhotoPageState({isFetching});

export default slice.reducer;
