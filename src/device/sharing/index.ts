import * as FileSharing from 'expo-sharing';
import {Platform, Share} from 'react-native';

import type {Sharing} from './types';

export const sharing: Sharing = {
  share: async ({title, text, url}) => {
    // Only iOS takes an address of its own; elsewhere it goes with the text.
    const content =
      Platform.OS === 'ios' && url
        ? {title, message: text, url}
        : {title, message: [text, url].filter(Boolean).join('\n')};
    return (await Share.share(content, {dialogTitle: title})).action !== Share.dismissedAction;
  },
  shareFile: async (file, mimeType) => {
    await FileSharing.shareAsync(file, {mimeType});
    return true;
  },
};
