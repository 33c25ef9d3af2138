import type {ThunkAction, ThunkDispatch, UnknownAction} from '@reduxjs/toolkit';

import type {API} from '@/services/api/client';

import type {RootState} from './setup';

export type {RootState};
export type Extras = {api: API};
export type AppDispatch = ThunkDispatch<RootState, Extras, UnknownAction>;

/** What an operation maker returns. Write it as the return type, or the groups' circle has no type. */
export type AppThunk<Result = void> = ThunkAction<Result, RootState, Extras, UnknownAction>;
