import type {ThunkAction, ThunkDispatch, UnknownAction} from '@reduxjs/toolkit';
import type {RootState} from '@/app/store';
import type {API} from '@/services/api/client';

export type {RootState};
export type Extras = {api: API};
export type AppDispatch = ThunkDispatch<RootState, Extras, UnknownAction>;

/**
 * The type of an operation. Write it as return type if operations of one file call each other: TypeScript can't infer
 * it then.
 */
export type AppThunk<Result = void> = ThunkAction<Result, RootState, Extras, UnknownAction>;
