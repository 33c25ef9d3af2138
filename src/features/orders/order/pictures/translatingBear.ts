import type {ImageSourcePropType} from 'react-native';

/** An image file, since alerts can't show components. Drawn like the app's own bear. */
export const translatingBear: ImageSourcePropType = require('./translatingBear.png');
