import {useEffect, useState} from 'react';

import {useRemoteConfigValue} from '@/config/remoteConfig';
import {facts} from '@/device/facts';
import {volume} from '@/device/volume';
import {useCurrentScreen} from '@/store/useRestaurant';

const LOW = 0.2;
const full = {media: 1, notification: 1};

/**
 * Says whether to show the notice that staff may not hear new orders. Once the user has closed the notice, it only
 * comes back when the volume has been up and is turned down again.
 */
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

  // Browsers don't tell their volume.
  const isMediaQuiet = facts.os !== 'web' && volumes.media <= LOW;
  const isNoticeQuiet = facts.os === 'android' && volumes.notification <= LOW;
  const isQuiet = isMediaQuiet || isNoticeQuiet;
  if (isClosed && !isQuiet) setIsClosed(false);
  return {
    /** True if the volume is low. */
    isShowing: !isEmulator && isQuiet,
    /** True if the user hasn't closed the notice, and it may show on this screen. */
    showSound: !isClosed && screen !== undefined && !hiddenOn.includes(screen),
    /**
     * Call this after turning the volume up. Hides the notice at once, since the device reports its new volume later.
     */
    setMaxVolume: () => setVolumes(full),
    hideToast: () => setIsClosed(true),
  };
}
