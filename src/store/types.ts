import type {ThunkAction, ThunkDispatch, UnknownAction} from '@reduxjs/toolkit';
import type {RootState} from '@/app/store';
import type {API} from '@/services/api/client';

export type {RootState};
export type Extras = {api: API};
export type AppDispatch = ThunkDispatch<RootState, Extras, UnknownAction>;

/** What an operation maker returns. Write it as the return type where the operations of a group call each other. */
export type AppThunk<Result = void> = ThunkAction<Result, RootState, Extras, UnknownAction>;
