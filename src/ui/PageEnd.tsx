import {View} from 'react-native';

import {useCoveredHeight} from './bottomHeights';

/** Free space at the end of a page, so that notices never cover its last rows. */
export function PageEnd() {
  const height = useCoveredHeight();
  return height > 0 && <View style={{height}} />;
}
