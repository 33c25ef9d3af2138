import type {SharedFile, SharedText, Sharing} from './types';

export const shared: (SharedText | SharedFile)[] = [];

async function share(content: SharedText | SharedFile) {
  shared.push(content);
  return true;
}

export const sharing: Sharing = {share, shareFile: share};
