import type {Volume} from './types';

type Listener = (state: {isMuted: boolean}) => void;

/** As on iPhones: the first listener hears the state, later ones hear its changes. */
const listeners = new Set<Listener>();
const mockVolumeManager = {
  addSilentListener(listener: Listener) {
    if (listeners.size === 0) listener({isMuted: true});
    listeners.add(listener);
    return {remove: () => {}};
  },
};
jest.mock('react-native-volume-manager', () => ({VolumeManager: mockVolumeManager}));

it('tells everybody who asks whether the phone is silent', () => {
  const {volume}: {volume: Volume} = jest.requireActual('./index.ts');
  const heard: boolean[][] = [[], []];
  for (const values of heard) volume.subscribeSilentSwitch(isSilent => void values.push(isSilent));
  expect(heard).toEqual([[true], [true]]);
  for (const listener of listeners) listener({isMuted: false});
  expect(heard).toEqual([
    [true, false],
    [true, false],
  ]);
});
