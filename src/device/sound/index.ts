import {createAudioPlayer, setAudioModeAsync} from 'expo-audio';

import {soundFiles} from './files';
import type {KeptBack, LoadSound} from './types';

setAudioModeAsync({playsInSilentMode: true, shouldPlayInBackground: true, interruptionMode: 'mixWithOthers'}).catch(
  () => {},
);

export const keptBack: KeptBack = {current: () => false, subscribe: () => () => {}};

export const loadSound: LoadSound = (file, onLoaded) => {
  const player = createAudioPlayer(soundFiles[file]);
  const loading = player.addListener('playbackStatusUpdate', ({isLoaded, error}) => {
    if (!isLoaded && !error) return;
    loading.remove();
    onLoaded(error ? new Error(error) : undefined);
  });
  let latest = 0;
  const rewind = async () => {
    if (player.isLoaded) await player.seekTo(0).catch(() => {});
  };
  return {
    play: isRepeating => {
      player.loop = isRepeating;
      const own = ++latest;
      // At its end a sound stays silent, and the rewinding takes a moment: it may be stopped meanwhile.
      void rewind().then(() => {
        if (own === latest) player.play();
      });
    },
    stop: () => {
      latest++;
      player.pause();
      void rewind();
    },
  };
};
