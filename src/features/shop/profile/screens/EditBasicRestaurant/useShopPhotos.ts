import {useRef} from 'react';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useAppDispatch} from '@/store/hooks';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {imageCropPicker} from '@/ui/photos/pickPhoto';
import type {DeliveryPhotoType} from '../../photos/deliveryPhotos';
import type {BasicForm} from './basicForm';

/** Uploads new photos while the user edits the form. They only become the shop's photos when the form is saved. */
export function useShopPhotos(businessId: number, change: (edit: Partial<BasicForm>) => void) {
  const dispatch = useAppDispatch();
  /** The newest photo of each type. `formChange` resolves once the photo is uploaded. */
  const newestPhotos = useRef(new Map<DeliveryPhotoType, {path: string; formChange: Promise<Partial<BasicForm>>}>());

  const uploadPhoto = async (type: DeliveryPhotoType, path: string): Promise<Partial<BasicForm>> => {
    const upload = actionsRestaurant.uploadRestaurantPhoto({imageUrl: path, type, businessId});
    const [photo] = await execPromise(dispatch(upload));
    const isNewest = newestPhotos.current.get(type)?.path === path;
    if (!photo || !isNewest) return {};
    customTrackEvent({ec: `${type}ImageEdit`, ea: 'success'});
    const formChange =
      type === PHOTO_UPLOAD_TYPE.COVER
        ? {highlightPictureId: photo.id, highlightPictureUrl: path}
        : {squarePhotoId: photo.id, squarePhotoUrl: path};
    change(formChange);
    return formChange;
  };
  return {
    async onImageEdit(type: DeliveryPhotoType) {
      customTrackEvent({ec: `${type}ImageEdit`, ea: EVENT_ACTION.click});
      const {path} = await imageCropPicker(type);
      newestPhotos.current.set(type, {path, formChange: uploadPhoto(type, path)});
    },
    /** Waits for uploads in flight. Returns all changes of the form by new photos. */
    async finishUploads(): Promise<Partial<BasicForm>> {
      const formChanges = [...newestPhotos.current.values()].map(({formChange}) => formChange);
      return Object.assign({}, ...(await Promise.all(formChanges)));
    },
  };
}
