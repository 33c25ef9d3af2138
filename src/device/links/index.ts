/*
 * Passes links to and from the system through React Native's `Linking`.
 */
import {Linking} from 'react-native';

import type {Links} from './types';

export const links: Links = {
  canOpen: url => Linking.canOpenURL(url),
  open: async url => void (await Linking.openURL(url)),
  openWhenLoaded: async address => {
    const url = await address;
    // Null, undefined and an empty string end here, before the system is asked to open anything.
    if (!url) throw new Error('There is no page to open');
    await links.open(url);
  },
  openSettings: () => Linking.openSettings(),
  initial: () => Linking.getInitialURL(),
  subscribe: listener => {
    const subscription = Linking.addEventListener('url', ({url}) => listener(url));
    return () => subscription.remove();
  },
};
