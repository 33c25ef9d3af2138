import {createAudioPlayer, setAudioModeAsync} from 'expo-audio';

import {backgroundTimer} from '../backgroundTimer';
import {facts} from '../facts';
import {soundFiles} from './files';
import type {KeptBack, LoadSound} from './types';

const beHeard = () =>
  setAudioModeAsync({playsInSilentMode: true, shouldPlayInBackground: true, interruptionMode: 'mixWithOthers'}).catch(
    () => {},
  );

void beHeard();

export const keptBack: KeptBack = {current: () => false, subscribe: () => () => {}};

/** Milliseconds until a sound that should be heard, and isn't, is tried again. */
const RETRY = 3000;

/** A system that is slow to answer must not silence an order. */
const shortly = () => new Promise<void>(resolve => backgroundTimer.setTimeout(resolve, 1000));

export const loadSound: LoadSound = (file, onLoaded) => {
  // Without an active session iPhones tell no volume, and one that just ends takes the next sound along.
  const player = createAudioPlayer(soundFiles[file], {keepAudioSessionActive: true});
  const loading = player.addListener('playbackStatusUpdate', ({isLoaded}) => {
    if (!isLoaded) return;
    loading.remove();
    onLoaded();
  });
  let hasFailed = false;
  player.addListener('playbackStatusUpdate', ({error}) => {
    if (!error) return;
    hasFailed = true;
    onLoaded(new Error(error));
  });

  const rewind = async () => {
    if (hasFailed) {
      // A player never gets over a failure by itself.
      hasFailed = false;
      player.replace(soundFiles[file]);
    } else if (player.currentStatus.isLoaded) {
      // Not `player.isLoaded`: on Android that is false once the sound has come to its end.
      await player.seekTo(0).catch(() => {});
    }
  };

  let latest = 0;
  let retrying = 0;
  return {
    play: isRepeating => {
      player.loop = isRepeating;
      const own = ++latest;
      const start = async () => {
        // On iPhones other packages undo it: then orders would ring in front only. On Android it would also turn on the
        // loudspeaker of a telephone call.
        const ready = Promise.all([facts.os === 'ios' && beHeard(), rewind()]);
        await Promise.race([ready, shortly()]);
        // At its end a sound stays silent, and the rewinding takes a moment: it may be stopped meanwhile.
        if (own !== latest) return;
        player.play();
        if (!isRepeating) backgroundTimer.clearInterval(retrying);
      };
      // A telephone call keeps sounds back on iPhones, and ends those that repeat. So does a loudspeaker that goes.
      backgroundTimer.clearInterval(retrying);
      retrying = backgroundTimer.setInterval(() => {
        if (!player.playing) start().catch(() => {});
      }, RETRY);
      start().catch(() => {});
    },
    stop: () => {
      latest++;
      backgroundTimer.clearInterval(retrying);
      player.pause();
      void rewind();
    },
  };
};
