import {useFocusEffect} from '@react-navigation/native';

import {backKey} from '@/device/backKey';

const keepBackKey = () => backKey.subscribe(() => true);

/** While the calling screen is in front, the device's back key does nothing. */
export const useBlockBackKey = () => useFocusEffect(keepBackKey);
