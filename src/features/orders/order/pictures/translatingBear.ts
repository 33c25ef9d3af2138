import type {ImageSourcePropType} from 'react-native';

/** Alerts take pictures as files. Drawn from the app's own bear. */
export const translatingBear: ImageSourcePropType = require('./translatingBear.png');
