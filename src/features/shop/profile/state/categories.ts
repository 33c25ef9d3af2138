import {createSlice} from '@reduxjs/toolkit';

import type {GetBusinessCategoriesQuery} from '@/services/graphql/types.generated';

import {anotherShop} from '@/store/anotherShop';
import type {AnswerPart} from '@/store/answerPart';
import {fieldSetters} from '@/store/fieldSetters';

export type BusinessCategories = AnswerPart<GetBusinessCategoriesQuery, ['my', 'businessCategories']>;

type CategoriesState = {value: BusinessCategories; isFetching: boolean};

const initialState: CategoriesState = {value: [], isFetching: false};
const {set, keep} = fieldSetters<CategoriesState>();

/** The business categories that the profile editor offers. Grocery shops have others than restaurants. */
const slice = createSlice({
  name: 'categories',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setCategories: keep('value'),
  },
  extraReducers: builder => builder.addCase(anotherShop, () => initialState),
});

export const eventCategories = slice.actions;
export default slice.reducer;
