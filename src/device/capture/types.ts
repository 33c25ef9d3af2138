import type {RefObject} from 'react';
import type {View} from 'react-native';

/**
 * Takes a JPEG picture of a view, and returns its address. Fails if the view isn't mounted, or if a browser may not
 * read a picture in it. The view needs a background color: transparent parts turn black.
 */
export type CaptureView = (view: RefObject<View | null>) => Promise<string>;
