import {captureRef} from 'react-native-view-shot';

import type {CaptureView} from './types';

export const captureView: CaptureView = async view => {
  if (!view.current) throw new Error('The view is not there');
  const picture = await captureRef(view, {format: 'jpg', quality: 1, result: 'tmpfile'});
  // iOS returns the path without "file://".
  return picture.startsWith('/') ? `file://${picture}` : picture;
};
