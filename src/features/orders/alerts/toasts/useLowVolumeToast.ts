import {useEffect, useState} from 'react';

import {useRemoteConfigValue} from '@/config/remoteConfig';
import {facts} from '@/device/facts';
import {volume} from '@/device/volume';
import {useCurrentScreen} from '@/store/useRestaurant';

const LOW = 0.2;
const full = {media: 1, notification: 1};

/** Whether new orders might not be heard, for the toast that says so. Once closed it stays away until the sound goes down anew. */
export function useLowVolumeToast() {
  const [volumes, setVolumes] = useState(full);
  const [isClosed, setIsClosed] = useState(false);
  const [isEmulator, setIsEmulator] = useState(false);
  const screen = useCurrentScreen();
  const hiddenOn = useRemoteConfigValue('hideVolumeToastScreen');

  useEffect(() => {
    facts.isEmulator().then(setIsEmulator, () => {});
    volume.read().then(setVolumes, () => {});
    return volume.subscribe(changed => setVolumes(current => ({...current, ...changed})));
  }, []);

  // Browsers keep their volume to themselves.
  const isMediaQuiet = facts.os !== 'web' && volumes.media <= LOW;
  const isNoticeQuiet = facts.os === 'android' && volumes.notification <= LOW;
  const isQuiet = isMediaQuiet || isNoticeQuiet;
  if (isClosed && !isQuiet) setIsClosed(false);
  return {
    isShowing: !isEmulator && isQuiet,
    showSound: !isClosed && screen !== undefined && !hiddenOn.includes(screen),
    /** Takes the toast away at once; the device tells its own new volume later. */
    setMaxVolume: () => setVolumes(full),
    hideToast: () => setIsClosed(true),
  };
}
