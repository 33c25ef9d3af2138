import {File, Paths} from 'expo-file-system';
import {Asset, requestPermissionsAsync} from 'expo-media-library';

import {NotAllowed} from '../permissions/types';
import type {Gallery} from './types';

async function add(address: string) {
  // Newer systems need no leave to add a picture, so only the saving itself tells whether it works.
  const isRefused = await requestPermissionsAsync(true).then(
    ({granted}) => !granted,
    () => false,
  );
  try {
    await Asset.create(address);
  } catch (failure) {
    throw isRefused ? new NotAllowed('photos', failure) : failure;
  }
}

export const gallery: Gallery = {
  savePicture: async address => {
    if (address.startsWith('file:')) return add(address);
    const picture = await File.downloadFileAsync(address, new File(Paths.cache, 'cacheImage.jpg'), {idempotent: true});
    try {
      await add(picture.uri);
    } finally {
      picture.delete();
    }
  },
};
