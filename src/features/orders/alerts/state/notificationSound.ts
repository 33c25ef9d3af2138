import {createSlice} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';

/**
 * Whether new orders of the business on the settings page ring until staff come. If the server sends no value, they do.
 */
type State = {value: {continuousVoiceNotificationEnabled?: boolean | null}; isFetching: boolean};

const initialState: State = {value: {continuousVoiceNotificationEnabled: false}, isFetching: false};
const {set, setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'notificationSound',
  initialState,
  reducers: {setNotiSound: setIfGiven('value'), setNotiSoundFetching: set('isFetching')},
});

export const eventNotificationSound = slice.actions;
export default slice.reducer;
