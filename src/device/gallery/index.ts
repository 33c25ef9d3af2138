import {File, Paths} from 'expo-file-system';
import {Asset, requestPermissionsAsync} from 'expo-media-library';

import type {Gallery} from './types';

export const gallery: Gallery = {
  savePicture: async address => {
    // Newer systems need no leave to add a picture, so only the saving itself tells whether it works.
    await requestPermissionsAsync(true).catch(() => {});
    if (address.startsWith('file:')) return void (await Asset.create(address));
    const picture = await File.downloadFileAsync(address, new File(Paths.cache, 'cacheImage.jpg'), {idempotent: true});
    try {
      await Asset.create(picture.uri);
    } finally {
      picture.delete();
    }
  },
};
