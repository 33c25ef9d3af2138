import {useFocusEffect} from '@react-navigation/native';

import {backKey} from '@/device/backKey';

const keepBackKey = () => backKey.subscribe(() => true);

/** The back key does nothing while the calling screen is in front. */
export const useBlockBackKey = () => useFocusEffect(keepBackKey);
