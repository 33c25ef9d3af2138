import {startActivityAsync} from 'expo-intent-launcher';
import {Linking, Platform} from 'react-native';
import {VolumeManager} from 'react-native-volume-manager';

import {appState} from '../appState';
import {RINGER_MODES, type Volume, type Volumes} from './types';

/** The system tells it once, and then only its changes, however many listen. */
let isSilent: boolean | undefined;

const listeners = new Set<(changed: Partial<Volumes>) => void>();

function notifyListeners(changed: Partial<Volumes>) {
  for (const listener of listeners) listener(changed);
}

let isFollowing = false;

/** Once for everybody: on Android the package falls silent for all when one of its listeners leaves. */
function followSystemVolume() {
  if (isFollowing) return;
  isFollowing = true;
  const stream: Record<string, keyof Volumes> = {music: 'media', notification: 'notification'};
  VolumeManager.addVolumeListener(({volume: value, type}) => {
    const changed = stream[type ?? 'music'];
    if (changed) notifyListeners({[changed]: value});
  });
  // There it hears nothing of what happens behind another app either.
  appState.subscribe(state => {
    if (Platform.OS === 'android' && state === 'active') volume.read().then(notifyListeners, () => {});
  });
}

export const volume: Volume = {
  read: async () => {
    // Android answers with every stream's volume, which the package's types leave out.
    const volumes: {volume: number} & Partial<Record<'music' | 'notification', number>> =
      await VolumeManager.getVolume();
    return {media: volumes.music ?? volumes.volume, notification: volumes.notification ?? volumes.volume};
  },
  subscribe: listener => {
    followSystemVolume();
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
  turnUp: async () => {
    await VolumeManager.setVolume(1, {type: 'notification'});
    await VolumeManager.setVolume(1, {type: 'music', showUI: true});
  },
  openSettings: async () => {
    if (Platform.OS === 'ios') await Linking.openURL('App-prefs:root');
    else await startActivityAsync('android.settings.SOUND_SETTINGS');
  },
  ringerMode: async () => RINGER_MODES[(await VolumeManager.getRingerMode()) ?? 0],
  subscribeSilentSwitch: listener => {
    if (Platform.OS !== 'ios') return () => {};
    if (isSilent !== undefined) listener(isSilent);
    const subscription = VolumeManager.addSilentListener(({isMuted}) => {
      isSilent = isMuted;
      listener(isMuted);
    });
    return () => subscription.remove();
  },
};
