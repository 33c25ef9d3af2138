import {Keyboard} from 'react-native';

import {facts} from '@/device/facts';

/** For the view around a text field: a press beside the text hides the keyboard. Browsers have none to hide. */
export const hidesKeyboard =
  facts.os === 'web' ? {} : {onStartShouldSetResponder: () => true, onResponderRelease: Keyboard.dismiss};
