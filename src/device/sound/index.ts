import {createAudioPlayer, setAudioModeAsync} from 'expo-audio';

import {soundFiles} from './files';
import type {LoadSound} from './types';

setAudioModeAsync({playsInSilentMode: true, shouldPlayInBackground: true, interruptionMode: 'mixWithOthers'}).catch(
  () => {},
);

export const loadSound: LoadSound = (file, onLoaded) => {
  const player = createAudioPlayer(soundFiles[file]);
  const loading = player.addListener('playbackStatusUpdate', ({isLoaded, error}) => {
    if (!isLoaded && !error) return;
    loading.remove();
    onLoaded(error ? new Error(error) : undefined);
  });
  const rewind = () => void player.seekTo(0).catch(() => {});
  return {
    play: isRepeating => {
      player.loop = isRepeating;
      rewind();
      player.play();
    },
    stop: () => {
      player.pause();
      rewind();
    },
  };
};
