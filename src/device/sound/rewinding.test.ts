import {facts} from '../facts';
import type {LoadSound} from './types';

type Listener = (status: {isLoaded: boolean; error?: string}) => void;

let mockEndSeek = () => {};
const mockListeners = new Set<Listener>();
const mockPhone = {playsInSilentMode: false, isInCall: false, isSounding: false};
const mockPlayer = {
  // Android's value for a sound that has played to its end.
  isLoaded: false,
  currentStatus: {isLoaded: true},
  loop: false,
  get playing() {
    return mockPhone.isSounding;
  },
  addListener: (_event: string, listener: Listener) => {
    mockListeners.add(listener);
    return {remove: () => mockListeners.delete(listener)};
  },
  play: jest.fn(() => {
    if (mockPhone.isInCall) throw new Error('Session activation failed');
    mockPhone.isSounding = true;
    return mockPhone.playsInSilentMode;
  }),
  pause: jest.fn(() => void (mockPhone.isSounding = false)),
  replace: jest.fn(),
  seekTo: jest.fn(() => new Promise<void>(resolve => (mockEndSeek = resolve))),
};
jest.mock('expo-audio', () => ({
  createAudioPlayer: () => mockPlayer,
  setAudioModeAsync: async (mode: object) => void Object.assign(mockPhone, mode),
}));
jest.mock('./files', () => ({soundFiles: {order: 1}}));

jest.useFakeTimers({doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask']});

const {loadSound}: {loadSound: LoadSound} = jest.requireActual('./index.ts');
const sound = loadSound('order', () => {});

const finishRewinding = async () => {
  mockEndSeek();
  await new Promise(setImmediate);
};

beforeEach(() => {
  sound.stop();
  jest.clearAllMocks();
});

// At the end of its sound, a phone's player would play nothing, and report no error.
it('a sound plays once it is rewound, unless it was stopped meanwhile', async () => {
  sound.play(false);
  await new Promise(setImmediate);
  expect(mockPlayer.play).not.toHaveBeenCalled();
  await finishRewinding();
  expect(mockPlayer.play).toHaveBeenCalledTimes(1);

  sound.play(false);
  const endFirst = mockEndSeek;
  sound.stop();
  endFirst();
  await finishRewinding();
  expect(mockPlayer.play).toHaveBeenCalledTimes(1);
});

it('a sound plays after a second, even if the rewinding never ends', async () => {
  sound.play(false);
  jest.advanceTimersByTime(1000);
  await new Promise(setImmediate);
  expect(mockPlayer.play).toHaveBeenCalledTimes(1);
});

it('a sound plays on a silent iPhone, even if another package has changed the audio mode', async () => {
  mockPhone.playsInSilentMode = false;
  sound.play(false);
  await finishRewinding();
  // Not on Android: setting the mode would turn on the loudspeaker during a phone call.
  expect(mockPhone.playsInSilentMode).toBe(false);

  jest.replaceProperty(facts, 'os', 'ios');
  sound.play(false);
  await finishRewinding();
  expect(mockPlayer.play).toHaveLastReturnedWith(true);
});

it('a sound that a phone call has blocked plays after the call, but only once', async () => {
  mockPhone.isInCall = true;
  sound.play(false);
  await finishRewinding();
  mockPhone.isInCall = false;
  jest.advanceTimersByTime(3000);
  await finishRewinding();
  expect(mockPhone.isSounding).toBe(true);

  mockPhone.isSounding = false;
  jest.advanceTimersByTime(60_000);
  await finishRewinding();
  expect(mockPhone.isSounding).toBe(false);
});

it('a repeating sound starts again if the system has ended it, until it is stopped', async () => {
  sound.play(true);
  await finishRewinding();
  mockPhone.isSounding = false;
  jest.advanceTimersByTime(3000);
  await finishRewinding();
  expect(mockPhone.isSounding).toBe(true);

  sound.stop();
  jest.advanceTimersByTime(60_000);
  await finishRewinding();
  expect(mockPhone.isSounding).toBe(false);
});

it('a player that has failed loads its file again before it plays', async () => {
  for (const tell of mockListeners) tell({isLoaded: false, error: 'AudioTrack init failed'});
  sound.play(false);
  await finishRewinding();
  expect(mockPlayer.replace).toHaveBeenCalledWith(1);
  expect(mockPlayer.play).toHaveBeenCalled();
});
