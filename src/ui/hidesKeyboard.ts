import {Keyboard} from 'react-native';

import {facts} from '@/device/facts';

/**
 * Props for the view around a text field: a press beside the text hides the phone's keyboard. Does nothing in
 * browsers.
 */
export const hidesKeyboard =
  facts.os === 'web' ? {} : {onStartShouldSetResponder: () => true, onResponderRelease: Keyboard.dismiss};
