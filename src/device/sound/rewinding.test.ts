import type {LoadSound} from './types';

let mockEndSeek = () => {};
const mockPlayer = {
  isLoaded: true,
  loop: false,
  addListener: jest.fn(),
  play: jest.fn(),
  pause: jest.fn(),
  seekTo: jest.fn(() => new Promise<void>(resolve => (mockEndSeek = resolve))),
};
jest.mock('expo-audio', () => ({createAudioPlayer: () => mockPlayer, setAudioModeAsync: async () => {}}));
jest.mock('./files', () => ({soundFiles: {}}));

const {loadSound}: {loadSound: LoadSound} = jest.requireActual('./index.ts');

const rewound = async () => {
  mockEndSeek();
  await new Promise(setImmediate);
};

// A phone's player that stands at the end of its sound says nothing, and is content.
it('plays a sound when it is back at its beginning, unless it was stopped meanwhile', async () => {
  const sound = loadSound('order', () => {});
  sound.play(false);
  expect(mockPlayer.play).not.toHaveBeenCalled();
  await rewound();
  expect(mockPlayer.play).toHaveBeenCalledTimes(1);

  sound.play(false);
  const endFirst = mockEndSeek;
  sound.stop();
  endFirst();
  await rewound();
  expect(mockPlayer.play).toHaveBeenCalledTimes(1);
});
