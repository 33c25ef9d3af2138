import type {Shared, Sharing} from './types';

export const shared: (Shared | {file: string; mimeType: string})[] = [];

export const sharing: Sharing = {
  share: async what => shared.push(what) > 0,
  shareFile: async (file, mimeType) => shared.push({file, mimeType}) > 0,
};
