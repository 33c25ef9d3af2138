import {ScrollView} from './ScrollView';

/** Browsers keep the field in sight by themselves. */
export const KeyboardForm = ScrollView;
