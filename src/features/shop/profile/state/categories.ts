import {createSlice} from '@reduxjs/toolkit';

import {isThaiLocale} from '@/i18n/i18n';
import type {GetBusinessCategoriesQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

export type BusinessCategories = ResponsePart<GetBusinessCategoriesQuery, ['my', 'businessCategories']>;

/** Returns the name in the app's language, if the platform has translated it. */
export const categoryName = ({name}: BusinessCategories[number]) =>
  name?.[isThaiLocale() ? 'thai' : 'english'] || name?.primary || '';

type CategoriesState = {value: BusinessCategories; isFetching: boolean};

const initialState: CategoriesState = {value: [], isFetching: false};
const {set, setIfGiven} = fieldSetters<CategoriesState>();

/** The categories for shops. Grocery shops have others than restaurants. */
const slice = createSlice({
  name: 'categories',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setCategories: setIfGiven('value'),
  },
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventCategories = slice.actions;
export default slice.reducer;
