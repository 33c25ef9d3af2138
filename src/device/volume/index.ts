import {startActivityAsync} from 'expo-intent-launcher';
import {Linking, Platform} from 'react-native';
import {VolumeManager} from 'react-native-volume-manager';

import {appState} from '../appState';
import {RINGER_MODES, type Volume, type Volumes} from './types';

/** The last known state of the silent switch. The package reports it to the first listener, and later only changes. */
let isSilent: boolean | undefined;

const listeners = new Set<(changed: Partial<Volumes>) => void>();

function notifyListeners(changed: Partial<Volumes>) {
  for (const listener of listeners) listener(changed);
}

async function readVolumes(): Promise<Volumes> {
  // On Android, the result also has the volume of each stream, which the package's types omit.
  const volumes: {volume: number} & Partial<Record<'music' | 'notification', number>> = await VolumeManager.getVolume();
  return {media: volumes.music ?? volumes.volume, notification: volumes.notification ?? volumes.volume};
}

/** Android's names of the volumes. */
const volumeNames: Record<string, keyof Volumes> = {music: 'media', notification: 'notification'};

let isFollowing = false;

/** Adds one listener for the whole app. On Android, removing any listener from the package would remove all. */
function followSystemVolume() {
  if (isFollowing) return;
  isFollowing = true;
  VolumeManager.addVolumeListener(({volume: value, type}) => {
    const name = volumeNames[type ?? 'music'];
    if (name) notifyListeners({[name]: value});
  });
  // Android reports no changes while the app is in the background, so read the volume when the app returns.
  appState.subscribe(state => {
    if (Platform.OS === 'android' && state === 'active') readVolumes().then(notifyListeners, () => {});
  });
}

export const volume: Volume = {
  read: readVolumes,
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
