import type {TextInputProps} from 'react-native';

import {facts} from '@/device/facts';

/**
 * Returns props for a text field: in browsers, Enter calls `press`. On phones, ✓ only closes the number keyboard, which
 * covers the button. Staff press ✓ to see the page, and can't take points back.
 */
export const enterKeyProps = (press: () => void): TextInputProps =>
  facts.os === 'web' ? {onSubmitEditing: press, submitBehavior: 'submit'} : {};
