import {createSlice} from '@reduxjs/toolkit';

import {mergeFields} from '@/store/pageForm';

/** The photos shown on the delivery service, and those on the guide site. */
export const EHeaderTab = {Roamly: 'Roamly', Kelvra: 'Kelvra'} as const;

export type RestaurantPhotoForm = {
  isFetching: boolean;
  headerTab: keyof typeof EHeaderTab;
  visibleTakePhotoGuideBottomSheet: boolean;
};

const initialState: RestaurantPhotoForm = {
  isFetching: false,
  headerTab: EHeaderTab.Roamly,
  visibleTakePhotoGuideBottomSheet: false,
};

const slice = createSlice({
  name: 'restaurantPhotoPageState',
  initialState,
  reducers: {
    setRestaurantPhotoPageState: mergeFields<RestaurantPhotoForm>(),
    resetRestaurantPhotoPageState: () => initialState,
  },
});

export const eventRestaurantPhotoPageState = slice.actions;

/** For as long as a new photo is on its way. */
export const setPhotoFetching = (isFetching: boolean) => slice.actions.setRestaurantPhotoPageState({isFetching});

export default slice.reducer;
