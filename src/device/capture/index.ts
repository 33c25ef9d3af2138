import {Platform} from 'react-native';
import {captureRef} from 'react-native-view-shot';

import type {CaptureView} from './types';

// A browser has no files.
const result = Platform.OS === 'web' ? 'data-uri' : 'tmpfile';

export const captureView: CaptureView = async view => {
  if (!view.current) throw new Error('The view is not there');
  const picture = await captureRef(view, {format: 'jpg', quality: 1, result});
  // iOS gives plain paths.
  return picture.startsWith('/') ? `file://${picture}` : picture;
};
