import {offerDownload} from '../downloads/offerDownload';
import type {Gallery} from './types';

/** Browsers have no gallery: pictures are saved as downloads. */
export const gallery: Gallery = {
  savePicture: async address => {
    const response = await fetch(address);
    if (!response.ok) throw new Error(`The picture's server answered ${response.status}`);
    offerDownload(await response.blob(), 'picture.jpg');
  },
};
