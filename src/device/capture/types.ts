import type {RefObject} from 'react';
import type {View} from 'react-native';

/**
 * Makes a JPEG picture of what a view shows right now, and gives its address. Fails when the view isn't there, or when a
 * browser may not read a picture in it. Give the view a ground: what shows through turns black.
 */
export type CaptureView = (view: RefObject<View | null>) => Promise<string>;
