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
    // Only iOS takes the address separately. Elsewhere it is added to the text.
    const content =
      Platform.OS === 'ios' && url
        ? {title, message: text, url}
        : {title, message: [text, url].filter(Boolean).join('\n')};
    return (await Share.share(content, {dialogTitle: title})).action !== Share.dismissedAction;
  },
  shareFile: async ({file, type, text, app}) => {
    // Android saves a data URL as a file first. In the external storage, other apps couldn't read that file.
    const content = {url: file, type, useInternalStorage: true, ...(text && {message: text})};
    // On iOS, only Instagram can be opened directly. For the other apps, the share sheet opens.
    const isDirect = app && (Platform.OS === 'android' || app === 'instagram');
    const {success} = await (isDirect
      ? FileSharing.shareSingle({...content, social: apps[app]})
      : FileSharing.open({...content, failOnCancel: false}));
    return success;
  },
};
