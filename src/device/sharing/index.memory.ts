import type {Shared, SharedFile, Sharing} from './types';

export const shared: (Shared | SharedFile)[] = [];

export const sharing: Sharing = {
  share: async what => shared.push(what) > 0,
  shareFile: async what => shared.push(what) > 0,
};
