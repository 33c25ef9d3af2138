/*
 * Checks that the phone's volume module keeps its one listener on the package when a subscriber
 * leaves, and that it reads the volume again when the app returns. The mock drops all listeners as
 * soon as one is removed, so passing an unsubscribe on to the package would cut off the first
 * subscriber.
 */
import {Platform} from 'react-native';

import {moveTo} from '../appState/index.memory';
import type {Volume} from './types';

type Listener = (change: {volume: number; type: string}) => void;

/** As on Android: removing a listener removes all, and changes in the background are not reported. */
const listeners = new Set<Listener>();
const mockVolumeManager = {
  addVolumeListener(listener: Listener) {
    listeners.add(listener);
    return {remove: () => listeners.clear()};
  },
  // `music` and `notification` take precedence over `volume`, so a read gives media 0 and
  // notification 1.
  getVolume: async () => ({volume: 0, music: 0, notification: 1}),
};
jest.mock('react-native-volume-manager', () => ({VolumeManager: mockVolumeManager}));

it('a subscriber learns of changes after another has unsubscribed, and of changes in the background', async () => {
  // The module reads the volume again on return only if the system is Android.
  jest.replaceProperty(Platform, 'OS', 'android');
  const {volume}: {volume: Volume} = jest.requireActual('./index.ts');
  const heard: unknown[] = [];
  volume.subscribe(changed => void heard.push(changed));
  // Subscribes and unsubscribes at once.
  volume.subscribe(() => {})();
  for (const listener of listeners) listener({volume: 0.5, type: 'music'});
  expect(heard).toEqual([{media: 0.5}]);

  moveTo('active');
  // Lets the promise callbacks of the new read run before the check.
  await new Promise(setImmediate);
  expect(heard.at(-1)).toEqual({media: 0, notification: 1});
});
