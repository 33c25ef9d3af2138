/*
 * Keeps the order that the status page and its card show. The registration and the history of
 * states are set separately, so one can be there without the other.
 */
import {createSlice} from '@reduxjs/toolkit';

import type {
  GetPosSubscriptionRegistrationQuery,
  GetPosSubscriptionStatusQuery,
} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

export type PosRegistration = ResponsePart<GetPosSubscriptionRegistrationQuery, ['my', 'posSubscriptionRegistration']>;

/**
 * The `number` in the path picks one entry of the list.
 */
export type PosStatusLog = ResponsePart<
  GetPosSubscriptionStatusQuery,
  ['my', 'posSubscriptionRegistration', 'statusLogs', number]
>;

/** The shop's order for a point-of-sale system. `status`: the history of its states. */
type State = {
  isFetching: boolean;
  /**
   * Empty until it is set. The order matters: for a state that came twice, `getPosOrderSteps`
   * takes the later entry.
   */
  status: PosStatusLog[];
  registration?: PosRegistration;
};

const initialState: State = {isFetching: false, status: []};
const {set, setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'posSubscription',
  initialState,
  reducers: {
    /** Sets the flag. */
    isFetching: set('isFetching'),
    setStatus: setIfGiven('status'),
    setRegistration: setIfGiven('registration'),
  },
  // Clears the order, so that the next shop doesn't show it.
  extraReducers: builder => builder.addCase(shopChanged, () => initialState),
});

export const eventPosSubscription = slice.actions;
export default slice.reducer;
