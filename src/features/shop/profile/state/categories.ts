import {createSlice} from '@reduxjs/toolkit';

import type {GetBusinessCategoriesQuery} from '@/services/graphql/types.generated';

import type {AnswerPart} from '@/store/answerPart';
import {fieldSetters} from '@/store/fieldSetters';

export type BusinessCategories = AnswerPart<GetBusinessCategoriesQuery, ['my', 'businessCategories']>;

type CategoriesState = {value: BusinessCategories; isFetching: boolean};

const initialState: CategoriesState = {value: [], isFetching: false};
const {set, keep} = fieldSetters<CategoriesState>();

/** The business categories that the profile editor offers. */
const slice = createSlice({
  name: 'categories',
  initialState,
  reducers: {
    isFetching: set('isFetching'),
    setCategories: keep('value'),
  },
});

export const eventCategories = slice.actions;
export default slice.reducer;
