import {createSlice} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';

/** The setting of the business that was last read or written: whether the new-order sound goes on until stopped. */
type State = {value: {continuousVoiceNotificationEnabled: boolean}; isFetching: boolean};

const initialState: State = {value: {continuousVoiceNotificationEnabled: false}, isFetching: false};
const {set, keep} = fieldSetters<State>();

const slice = createSlice({
  name: 'notificationSound',
  initialState,
  reducers: {setNotiSound: keep('value'), setNotiSoundFetching: set('isFetching')},
});

export const eventNotificationSound = slice.actions;
export default slice.reducer;
