import {createSlice} from '@reduxjs/toolkit';

import {fieldSetters} from '@/store/fieldSetters';

/** Of the business that was last read or written: whether its new-order sound goes on until stopped. Absent means yes. */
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
