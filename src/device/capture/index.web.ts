import {captureRef} from 'react-native-view-shot';

import type {CaptureView} from './types';

/** Where a picture's host doesn't let other sites read it, a white area would stand in its place. */
async function checkPictures(view: HTMLElement) {
  const shown = [...view.querySelectorAll('img')].filter(({naturalWidth}) => naturalWidth > 0);
  await Promise.all(shown.map(({src}) => fetch(src, {credentials: 'omit', signal: AbortSignal.timeout(15_000)})));
}

export const captureView: CaptureView = async view => {
  const element: unknown = view.current;
  if (!(element instanceof HTMLElement)) throw new Error('The view is not there');
  await checkPictures(element);
  // A browser has no files.
  return captureRef(view, {format: 'jpg', quality: 1, result: 'data-uri'});
};
