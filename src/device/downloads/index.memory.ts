import type {SavedFile, SaveFile} from './types';

/** The files that the user got. Set `isRefused` to have the sheet closed. */
export const downloads: {files: SavedFile[]; isRefused: boolean} = {files: [], isRefused: false};

export const saveFile: SaveFile = async file => {
  if (downloads.isRefused) return false;
  downloads.files.push(file);
  return true;
};
