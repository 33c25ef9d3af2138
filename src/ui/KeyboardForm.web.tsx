import {ScrollView} from './ScrollView';

/** The scrolling part of a form. Browsers keep the focused field visible by themselves. */
export const KeyboardForm = ScrollView;
