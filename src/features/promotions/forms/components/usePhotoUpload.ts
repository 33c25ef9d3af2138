import {useState} from 'react';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useAppDispatch} from '@/store/hooks';
import {actionsImage, type UploadedPhoto} from '@/store/operations/image';
import {imagePicker} from '@/ui/photos/pickPhoto';

/**
 * `onImageEdit` lets staff choose a photo of a menu item, and uploads it. If the upload fails, the user has seen the
 * failure, and `onUploaded` isn't called.
 */
export function usePhotoUpload(shopId: number | undefined, onUploaded: (photo: UploadedPhoto) => void) {
  const dispatch = useAppDispatch();
  const [uploadPercent, setUploadPercent] = useState<number>();
  const [changePhoto] = useOneAtATime(async () => {
    const uri = await imagePicker(PHOTO_UPLOAD_TYPE.MENU);
    if (!uri || !shopId) return;
    setUploadPercent(0);
    const upload = actionsImage.uploadImageGql(PHOTO_UPLOAD_TYPE.MENU, uri, shopId, setUploadPercent);
    const [photo] = await execPromise(dispatch(upload));
    setUploadPercent(undefined);
    if (photo) onUploaded(photo);
  });
  return {onImageEdit: changePhoto, uploading: uploadPercent !== undefined, uploadPercent: uploadPercent ?? 0};
}

export type PhotoUpload = ReturnType<typeof usePhotoUpload>;
