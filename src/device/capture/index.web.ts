import {captureRef} from 'react-native-view-shot';

import type {CaptureView} from './types';

/** Fails if the server of a picture doesn't let other sites read it: the capture would show a white area instead. */
async function checkPictures(view: HTMLElement) {
  const shown = [...view.querySelectorAll('img')].filter(({naturalWidth}) => naturalWidth > 0);
  await Promise.all(shown.map(({src}) => fetch(src, {credentials: 'omit', signal: AbortSignal.timeout(15_000)})));
}

export const captureView: CaptureView = async view => {
  const element: unknown = view.current;
  if (!(element instanceof HTMLElement)) throw new Error('The view is not there');
  await checkPictures(element);
  // Browsers have no temporary files, so the result is a data URL.
  return captureRef(view, {format: 'jpg', quality: 1, result: 'data-uri'});
};
