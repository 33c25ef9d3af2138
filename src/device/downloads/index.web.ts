/*
 * Bare Base64 first becomes a data URL, which `fetch` turns into a blob for the download.
 */
import {offerDownload} from './offerDownload';
import type {SaveFile} from './types';

export const saveFile: SaveFile = async ({name, data, type}) => {
  const address = data.startsWith('data:') ? data : `data:${type};base64,${data}`;
  offerDownload(await (await fetch(address)).blob(), name);
  return true;
};
