import type {ThunkAction, ThunkDispatch, UnknownAction} from '@reduxjs/toolkit';
import type {RootState} from '@/app/store';
import type {API} from '@/services/api/client';

export type {RootState};
export type Extras = {api: API};
export type AppDispatch = ThunkDispatch<RootState, Extras, UnknownAction>;

/**
 * The type of an operation: `(id: number): AppThunk<Promise<Order>> => async (dispatch, getState) => {…}`. Write this return
 * type out if operations of one file call each other, since TypeScript can't infer circular types.
 */
export type AppThunk<Result = void> = ThunkAction<Result, RootState, Extras, UnknownAction>;
