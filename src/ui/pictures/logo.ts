/*
 * Bundles the app's icon as an image source for React Native.
 */
import type {ImageSourcePropType} from 'react-native';

export const appLogo: ImageSourcePropType = require('../../../assets/images/icon.png');
