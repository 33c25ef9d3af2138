import {useFocusEffect} from '@react-navigation/native';

import {backKey} from '@/device/backKey';

const ignoreBackKey = () => backKey.subscribe(() => true);

/** While the calling screen is in front, the device's back key does nothing. */
export const useBlockBackKey = () => useFocusEffect(ignoreBackKey);
