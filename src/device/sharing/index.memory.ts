import type {Shared, SharedFile, Sharing} from './types';

export const shared: (Shared | SharedFile)[] = [];

export const sharing: Sharing = {
  share: async content => shared.push(content) > 0,
  shareFile: async content => shared.push(content) > 0,
};
