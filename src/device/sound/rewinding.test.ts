import {facts} from '../facts';
import type {LoadSound} from './types';

type Listener = (status: {isLoaded: boolean; error?: string}) => void;

let mockEndSeek = () => {};
const mockListeners = new Set<Listener>();
const mockPhone = {playsInSilentMode: false, isInCall: false, isSounding: false};
const mockPlayer = {
  // What Android says of a sound that has come to its end.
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

// A phone's player that stands at the end of its sound says nothing, and is content.
it('plays a sound when it is back at its beginning, unless it was stopped meanwhile', async () => {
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

it('sounds all the same when the system gives no answer', async () => {
  sound.play(false);
  jest.advanceTimersByTime(1000);
  await new Promise(setImmediate);
  expect(mockPlayer.play).toHaveBeenCalledTimes(1);
});

it('sounds on a silent iPhone, whatever another package has told the system since the start', async () => {
  mockPhone.playsInSilentMode = false;
  sound.play(false);
  await finishRewinding();
  // Android would turn on the loudspeaker of a telephone call.
  expect(mockPhone.playsInSilentMode).toBe(false);

  jest.replaceProperty(facts, 'os', 'ios');
  sound.play(false);
  await finishRewinding();
  expect(mockPlayer.play).toHaveLastReturnedWith(true);
});

it('sounds after the telephone call that kept it back, once', async () => {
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

it('rings on when the system has ended it, until it is stopped', async () => {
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

it('loads its file anew after a failure', async () => {
  for (const tell of mockListeners) tell({isLoaded: false, error: 'AudioTrack init failed'});
  sound.play(false);
  await finishRewinding();
  expect(mockPlayer.replace).toHaveBeenCalledWith(1);
  expect(mockPlayer.play).toHaveBeenCalled();
});
