import type {ImageRequireSource} from 'react-native';

export const pinPicture: ImageRequireSource = require('../../../assets/kelvra-pin-add.webp');
export const PIN_WIDTH = 28;
export const PIN_HEIGHT = 32;

/** From edge to edge of a map: a few streets. */
export const VISIBLE_DEGREES = 0.002;
