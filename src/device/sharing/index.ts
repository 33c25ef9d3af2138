import {Platform, Share} from 'react-native';
import FileSharing, {Social} from 'react-native-share';

import type {Sharing, SocialApp} from './types';

const apps = {
  facebook: Social.Facebook,
  instagram: Social.Instagram,
  twitter: Social.Twitter,
} as const satisfies Record<SocialApp, Social>;

export const sharing: Sharing = {
  share: async ({title, text, url}) => {
    // Only iOS takes an address of its own; elsewhere it goes with the text.
    const content =
      Platform.OS === 'ios' && url
        ? {title, message: text, url}
        : {title, message: [text, url].filter(Boolean).join('\n')};
    return (await Share.share(content, {dialogTitle: title})).action !== Share.dismissedAction;
  },
  shareFile: async ({file, type, text, app}) => {
    // Of "data:" Android makes a file first, and from the outer storage other apps get none.
    const content = {url: file, type, useInternalStorage: true, ...(text && {message: text})};
    // Of these apps iOS has a way into Instagram alone: the others take it from the sheet.
    const isDirect = app && (Platform.OS === 'android' || app === 'instagram');
    const {success} = await (isDirect
      ? FileSharing.shareSingle({...content, social: apps[app]})
      : FileSharing.open({...content, failOnCancel: false}));
    return success;
  },
};
