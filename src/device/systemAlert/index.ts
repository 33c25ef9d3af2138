import {Alert} from 'react-native';

import type {ShowSystemAlert} from './types';

export const showSystemAlert: ShowSystemAlert = (title, message, buttons, onDismiss) =>
  Alert.alert(title, message, buttons, {onDismiss});
