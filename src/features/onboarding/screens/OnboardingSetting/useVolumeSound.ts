import {useEffect, useState} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {facts} from '@/device/facts';
import {volume} from '@/device/volume';

/** Returns whether the volume is at its maximum, and a function that turns it up. */
export function useVolumeSound() {
  const [{media, notification}, setVolumes] = useState({media: 0, notification: 0});
  useEffect(() => {
    volume.read().then(setVolumes, () => {});
    return volume.subscribe(changed => setVolumes(current => ({...current, ...changed})));
  }, []);

  return {
    /** True if one of the volumes is at its maximum. iPhones have only one, and report its changes as `media`. */
    maxVolume: media === 1 || (notification === 1 && facts.os !== 'ios'),
    setMaxVolume: () => {
      setVolumes({media: 1, notification: 1});
      fireAndForget(volume.turnUp());
    },
  };
}
