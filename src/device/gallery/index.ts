import {File, Paths} from 'expo-file-system';
import {Asset, requestPermissionsAsync} from 'expo-media-library';

import {NotAllowed} from '../permissions/types';
import type {Gallery} from './types';

async function addToGallery(address: string) {
  // Newer systems need no permission to add a picture, so only the saving itself shows whether it works.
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
    if (address.startsWith('file:')) return addToGallery(address);
    const picture = await File.downloadFileAsync(address, new File(Paths.cache, 'cacheImage.jpg'), {idempotent: true});
    try {
      await addToGallery(picture.uri);
    } finally {
      picture.delete();
    }
  },
};
