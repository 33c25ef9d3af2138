import {createAudioPlayer, setAudioModeAsync} from 'expo-audio';

import {backgroundTimer} from '../backgroundTimer';
import {facts} from '../facts';
import {soundFiles} from './files';
import type {LoadSound, SoundBlock} from './types';

/** Lets the app sound on a silent phone, in the background, and together with other apps. */
const setAudioMode = () =>
  setAudioModeAsync({playsInSilentMode: true, shouldPlayInBackground: true, interruptionMode: 'mixWithOthers'}).catch(
    () => {},
  );

void setAudioMode();

export const soundBlock: SoundBlock = {current: () => false, subscribe: () => () => {}};

/** Milliseconds between two checks whether a sound plays. */
const RETRY_INTERVAL = 3000;

const waitOneSecond = () => new Promise<void>(resolve => backgroundTimer.setTimeout(resolve, 1000));

export const loadSound: LoadSound = (file, onLoadEnd) => {
  // A player that ends the audio session after its sound can silence the next sound. Besides, iPhones report changes of
  // the volume only during a session.
  const player = createAudioPlayer(soundFiles[file], {keepAudioSessionActive: true});
  const loading = player.addListener('playbackStatusUpdate', ({isLoaded}) => {
    if (!isLoaded) return;
    loading.remove();
    onLoadEnd();
  });
  let hasFailed = false;
  player.addListener('playbackStatusUpdate', ({error}) => {
    if (!error) return;
    hasFailed = true;
    onLoadEnd(new Error(error));
  });

  const rewindOrReload = async () => {
    if (hasFailed) {
      // A player never recovers from a failure by itself: it has to load the file again.
      hasFailed = false;
      player.replace(soundFiles[file]);
      return;
    }
    // Don't use `player.isLoaded`: on Android it is false once a sound has played to its end.
    if (player.currentStatus.isLoaded) await player.seekTo(0).catch(() => {});
  };

  // On iPhones, set the mode again: other packages change it, and orders would then ring only in the foreground. Not on
  // Android, where this turns on the loudspeaker during a phone call.
  const prepare = () => Promise.all([facts.os === 'ios' && setAudioMode(), rewindOrReload()]);

  /** Counts the calls of `play` and `stop`. Only the latest call may still start the player. */
  let latestCall = 0;
  let retryTimer = 0;
  const endRetries = () => backgroundTimer.clearInterval(retryTimer);

  return {
    play: isRepeating => {
      player.loop = isRepeating;
      const ownCall = ++latestCall;

      const tryToStart = async () => {
        // A system that is slow to respond must not silence an order.
        await Promise.race([prepare(), waitOneSecond()]);
        if (ownCall !== latestCall) return;
        // On iPhones, `play` throws during a phone call. So end the retries only after `play` has succeeded. Otherwise
        // the order stays silent.
        player.play();
        if (!isRepeating) endRetries();
      };

      // On iPhones, a phone call keeps a sound from starting. A call or a disconnected speaker also pauses it. So check
      // a single sound until it has started, and a repeated sound until `stop`.
      endRetries();
      retryTimer = backgroundTimer.setInterval(() => {
        if (!player.playing) tryToStart().catch(() => {});
      }, RETRY_INTERVAL);
      tryToStart().catch(() => {});
    },
    stop: () => {
      latestCall++;
      endRetries();
      player.pause();
      void rewindOrReload();
    },
  };
};
