import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {goBack, navigate} from '@/base/navigate';
import {choose} from '@/device/chooser';
import {facts} from '@/device/facts';
import {photos} from '@/device/photos';
import {type CroppedPhoto, NoPicture, type Photo, type PhotoSource, PickerClosed} from '@/device/photos/types';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';

import {AppPermission, requestPermissionWithAlert} from '../appPermission';
import {cameraAccess} from './cameraAccess';
import {imageSize, type PhotoType} from './limits';

/** A browser's file chooser asks by itself, and opens only right after a press. */
const mayUseCamera = async () => facts.os === 'web' || requestPermissionWithAlert(AppPermission.Camera);

async function chooseSource(): Promise<PhotoSource | undefined> {
  const sources = ['camera', 'library'] as const;
  const options = [t('imagepicker.camera'), t('imagepicker.library')];
  const index = await choose({title: t('imagepicker.title'), options, cancel: t('imagepicker.cancel')});
  return index === undefined ? undefined : sources[index];
}

/** Shows an alert with the reason if no picture was picked, unless the user has closed the picker. Then rejects. */
async function alertIfPickingFails<Result>(picking: Promise<Result>, source?: PhotoSource): Promise<Result> {
  try {
    return await picking;
  } catch (failure) {
    const texts = 'imagepicker.noPicture';
    if (failure instanceof NoPicture) {
      getStore().dispatch(actionsAlert.setCustomAlert(t(`${texts}.title`), t(`${texts}.message`)));
    } else if (!(failure instanceof PickerClosed)) cameraAccess(source);
    throw failure;
  }
}

/** For callers that only continue with a picture: if the user closes the picker, their promise never settles. */
const neverSettle = () => new Promise<never>(() => {});

/** A picture from the camera or the library: its address, or nothing when there is none. Never fails. */
export async function imagePicker(photoType?: PhotoType): Promise<string | undefined> {
  const source = await chooseSource();
  if (!source) return undefined;
  if (source === 'camera' && !(await mayUseCamera())) return undefined;
  const picking = photos.pick(source, {limit: photoType && imageSize[photoType], quality: 0.8});
  const [photo] = await execPromise(alertIfPickingFails(picking));
  return photo?.uri;
}

/** The same, cut to the size of its kind. Answers only with a picture. */
export async function imageCropPicker(photoType?: PhotoType): Promise<CroppedPhoto> {
  const source = await chooseSource();
  if (!source) return neverSettle();
  const picking = photos.pickCropped(source, {size: photoType && imageSize[photoType], quality: 0.8});
  return alertIfPickingFails(picking, source).catch(neverSettle);
}

type Options = {
  photoType?: PhotoType;
  quality?: number;
  /** Both together take the place of the kind's own limit. */
  maxWidth?: number;
  maxHeight?: number;
};

function pick(source: PhotoSource, options: Options): Promise<Photo> {
  const {photoType = PHOTO_UPLOAD_TYPE.COVER, quality = 1, maxWidth, maxHeight} = options;
  const limit = maxWidth && maxHeight ? {width: maxWidth, height: maxHeight} : imageSize[photoType];
  return alertIfPickingFails(photos.pick(source, {limit, quality}), source);
}

/** Fails when the user closes the library. */
export const launchImagePickerLibrary = (options: Options = {}) => pick('library', options);

/** Fails when the user closes the camera, and with `grantedPermission` false when they refuse it. */
export async function openCamera(options: Options = {}): Promise<Photo> {
  if (await mayUseCamera()) return pick('camera', options);
  throw Object.assign(new Error('The user refused the camera'), {grantedPermission: false});
}

const chooseMenuPhoto = () =>
  new Promise<string>(resolve =>
    navigate('menuImageSelector', {
      onSelect: (address: string) => {
        goBack();
        resolve(address);
      },
    }),
  );

/** A picture to share: one of the library, or the address of one on the restaurant's menu. Answers only with a picture. */
export async function shareImagePicker(): Promise<Photo | string> {
  const options = [t('imagepicker.from_album'), t('imagepicker.from_restaurant')];
  const index = await choose({title: t('imagepicker.title'), options, cancel: t('imagepicker.cancel')});
  if (index === 1) return chooseMenuPhoto();
  if (index !== 0) return neverSettle();
  const picking = photos.pick('library', {limit: {width: 1900, height: 1900}, quality: 1});
  return alertIfPickingFails(picking).catch(neverSettle);
}

/** Lets the user cut a picture. Fails when they close it. */
export const cropImage = (address: string) => photos.crop(address, {width: 363, height: 364});
