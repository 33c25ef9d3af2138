import {Platform} from 'react-native';
import ImagePicker, {type Image, type Options} from 'react-native-image-crop-picker';

import {NoPicture, type Photo, type PhotoSource, type Photos, PickerClosed} from './types';

type PhotoOptions = Extract<Options, {mediaType: 'photo'}> & {multiple?: false};

/** Replaces the package's errors for a closed picker and an unreadable file by the app's own. */
async function withOwnErrors(picking: Promise<Image>): Promise<Image> {
  try {
    return await picking;
  } catch (failure) {
    const code = failure instanceof Error && 'code' in failure && failure.code;
    if (code === 'E_PICKER_CANCELLED') throw new PickerClosed();
    throw code === 'E_NO_IMAGE_DATA_FOUND' ? new NoPicture() : failure;
  }
}

const openPicker = (source: PhotoSource, options: PhotoOptions) =>
  withOwnErrors(source === 'camera' ? ImagePicker.openCamera(options) : ImagePicker.openPicker(options));

/** iOS returns the path without "file://". */
const asPhoto = ({path, width, height, mime}: Image): Photo => ({
  uri: path.startsWith('/') ? `file://${path}` : path,
  width,
  height,
  type: mime,
});

/** If no size is given, the user also chooses the shape. Without these options, iOS would crop to 200 × 200 pixels. */
const anyShape = {freeStyleCropEnabled: true, ...(Platform.OS === 'ios' && {width: 2000, height: 2000})};

export const photos: Photos = {
  pick: async (source, {limit, quality}) =>
    asPhoto(
      await openPicker(source, {
        mediaType: 'photo',
        compressImageMaxWidth: limit?.width,
        compressImageMaxHeight: limit?.height,
        compressImageQuality: quality,
      }),
    ),
  pickCropped: (source, {size, quality}) =>
    openPicker(source, {
      mediaType: 'photo',
      ...(size ?? anyShape),
      cropping: true,
      includeBase64: true,
      compressImageQuality: quality,
      smartAlbums: ['UserLibrary', 'Screenshots'],
    }),
  crop: (path, size) => withOwnErrors(ImagePicker.openCropper({mediaType: 'photo', path, ...size})),
};
