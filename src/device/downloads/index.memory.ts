import type {SavedFile, SaveFile} from './types';

/** The files that the user has saved. Set `isRefused` to let the user close the share sheet instead. */
export const downloads: {files: SavedFile[]; isRefused: boolean} = {files: [], isRefused: false};

export const saveFile: SaveFile = async file => {
  if (downloads.isRefused) return false;
  downloads.files.push(file);
  return true;
};
