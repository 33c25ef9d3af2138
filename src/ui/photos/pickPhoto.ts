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
import {choosePartAboveThisPage} from './choosePart';
import {imageSize, type PhotoType} from './limits';

/**
 * True if the app may use the camera. Doesn't ask the user in browsers: they ask by themselves, and open the file
 * chooser only right after a press.
 */
const mayUseCamera = async () => facts.os === 'web' || requestPermissionWithAlert(AppPermission.Camera);

async function chooseSource(): Promise<PhotoSource | undefined> {
  const sources = ['camera', 'library'] as const;
  const options = [t('imagepicker.camera'), t('imagepicker.library')];
  const index = await choose({title: t('imagepicker.title'), options, cancel: t('imagepicker.cancel')});
  return index === undefined ? undefined : sources[index];
}

/**
 * Returns the result of `picking`. If it fails, shows an alert and rejects. If the user has only closed the picker,
 * rejects without an alert.
 */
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

/** For functions whose callers must not continue without a photo. */
const neverSettle = () => new Promise<never>(() => {});

/**
 * Lets the user pick a photo from camera or library. Returns its URI, or `undefined` without a photo. `onChosen`: see
 * `PickOptions`.
 */
export async function imagePicker(photoType?: PhotoType, onChosen?: () => void): Promise<string | undefined> {
  const source = await chooseSource();
  if (!source) return undefined;
  if (source === 'camera' && !(await mayUseCamera())) return undefined;
  const picking = photos.pick(source, {limit: photoType && imageSize[photoType], quality: 0.8, onChosen});
  const [photo] = await execPromise(alertIfPickingFails(picking));
  return photo?.uri;
}

/**
 * Like `imagePicker`, but lets the user crop the photo to the size of its kind, and returns its record. The picker
 * itself asks for the permission.
 */
export async function pickCroppedPhoto(
  photoType?: PhotoType,
  onChosen?: () => void,
): Promise<CroppedPhoto | undefined> {
  const source = await chooseSource();
  if (!source) return undefined;
  const size = photoType && imageSize[photoType];
  const choosePart = choosePartAboveThisPage();
  const picking = photos.pickCropped(source, {size, quality: 0.8, onChosen, choosePart});
  const [photo] = await execPromise(alertIfPickingFails(picking, source));
  return photo;
}

/** Like `pickCroppedPhoto`, but never settles without a photo. */
export const imageCropPicker = async (photoType?: PhotoType) => (await pickCroppedPhoto(photoType)) ?? neverSettle();

type PickOptions = {
  photoType?: PhotoType;
  quality?: number;
  /** `maxWidth` and `maxHeight` together replace the size limit of `photoType`. One of them alone has no effect. */
  maxWidth?: number;
  maxHeight?: number;
};

function pickOrReject(source: PhotoSource, options: PickOptions): Promise<Photo> {
  const {photoType = PHOTO_UPLOAD_TYPE.COVER, quality = 1, maxWidth, maxHeight} = options;
  const limit = maxWidth && maxHeight ? {width: maxWidth, height: maxHeight} : imageSize[photoType];
  return alertIfPickingFails(photos.pick(source, {limit, quality}), source);
}

/** Lets the user pick a photo from the library. Rejects without a photo. */
export const launchImagePickerLibrary = (options: PickOptions = {}) => pickOrReject('library', options);

/**
 * Lets the user take a photo. Rejects without a photo. If the user has refused the permission, the error has
 * `grantedPermission: false`.
 */
export async function openCamera(options: PickOptions = {}): Promise<Photo> {
  if (await mayUseCamera()) return pickOrReject('camera', options);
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

/**
 * Lets the user pick a picture to share: a photo from the library, or the URL of a photo on the shop's menu. Never
 * settles without a picture.
 */
export async function shareImagePicker(): Promise<Photo | string> {
  const options = [t('imagepicker.from_album'), t('imagepicker.from_restaurant')];
  const index = await choose({title: t('imagepicker.title'), options, cancel: t('imagepicker.cancel')});
  if (index === 1) return chooseMenuPhoto();
  if (index !== 0) return neverSettle();
  const picking = photos.pick('library', {limit: {width: 1900, height: 1900}, quality: 1});
  return alertIfPickingFails(picking).catch(neverSettle);
}

/** Lets the user crop a suggested photo of the shop. Rejects if the user closes the cropper. */
export const cropImage = (address: string) =>
  photos.crop(address, {width: 363, height: 364}, choosePartAboveThisPage());
