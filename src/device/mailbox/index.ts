import {startActivityAsync} from 'expo-intent-launcher';
import {Linking, Platform} from 'react-native';

import type {OpenMailApp} from './types';

export const openMailApp: OpenMailApp = async () => {
  if (Platform.OS === 'android') {
    await startActivityAsync('android.intent.action.MAIN', {category: 'android.intent.category.APP_EMAIL'});
  } else {
    await Linking.openURL('message://');
  }
};
