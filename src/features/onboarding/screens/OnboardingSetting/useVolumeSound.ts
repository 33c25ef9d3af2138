import {useEffect, useState} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {facts} from '@/device/facts';
import {volume} from '@/device/volume';

/** Whether new orders sound as loud as the device can, and what turns it up. */
export function useVolumeSound() {
  const [{media, notification}, setVolumes] = useState({media: 0, notification: 0});
  useEffect(() => {
    volume.read().then(setVolumes, () => {});
    return volume.subscribe(changed => setVolumes(current => ({...current, ...changed})));
  }, []);

  return {
    // iPhones have one volume for both, and only tell the changes of this one.
    maxVolume: media === 1 || (notification === 1 && facts.os !== 'ios'),
    setMaxVolume: () => {
      setVolumes({media: 1, notification: 1});
      fireAndForget(volume.turnUp());
    },
  };
}
