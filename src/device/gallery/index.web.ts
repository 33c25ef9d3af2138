import {offerDownload} from '../downloads/offerDownload';
import type {Gallery} from './types';

/** A browser's pictures are its downloads. */
export const gallery: Gallery = {
  savePicture: async address => {
    const answer = await fetch(address);
    if (!answer.ok) throw new Error(`The picture's server answered ${answer.status}`);
    offerDownload(await answer.blob(), 'picture.jpg');
  },
};
