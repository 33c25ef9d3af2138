import {ScrollView} from 'react-native';

/** Browsers keep the field in sight by themselves. */
export const KeyboardForm = ScrollView;
