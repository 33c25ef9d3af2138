/*
 * Checks that the phone's volume module shares the state of the silent switch among its
 * subscribers. The mocked package tells the state to its first listener alone, so a second
 * subscriber can learn it only from what the module has remembered.
 */
import type {Volume} from './types';

type Listener = (state: {isMuted: boolean}) => void;

/** As on iPhones: only the first listener gets the current state, later listeners only get changes. */
const listeners = new Set<Listener>();
const mockVolumeManager = {
  addSilentListener(listener: Listener) {
    if (listeners.size === 0) listener({isMuted: true});
    listeners.add(listener);
    return {remove: () => {}};
  },
};
jest.mock('react-native-volume-manager', () => ({VolumeManager: mockVolumeManager}));

it('every subscriber learns whether the phone is silent, not only the first', () => {
  // Loaded here rather than imported at the top, so that `mockVolumeManager` is set when the
  // mock's factory runs. The module listens to the switch only on iOS, so the test depends on that
  // platform.
  const {volume}: {volume: Volume} = jest.requireActual('./index.ts');
  const heard: boolean[][] = [[], []];
  for (const values of heard) volume.subscribeSilentSwitch(isSilent => void values.push(isSilent));
  // The first `true` comes from the package, the second from the remembered state.
  expect(heard).toEqual([[true], [true]]);
  for (const listener of listeners) listener({isMuted: false});
  expect(heard).toEqual([
    [true, false],
    [true, false],
  ]);
});
