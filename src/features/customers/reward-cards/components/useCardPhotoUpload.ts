import {useState} from 'react';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import {actionsImage, type SentPhoto, type UploadedPhoto} from '@/store/operations/image';
import type {PhotoType} from '@/ui/photos/limits';
import {imagePicker} from '@/ui/photos/pickPhoto';

// The picker calls the shop's logo LOGO, the server PROFILE.
const {LOGO, MEMBER_CARD, PROFILE} = PHOTO_UPLOAD_TYPE;

/** Returns a function that lets the user choose a picture and uploads it, and true during the upload. */
function usePictureUpload(type: PhotoType, upload: (uri: string) => Promise<unknown>) {
  const [isUploading, setUploading] = useState(false);
  const [pick] = useOneAtATime(async () => {
    const uri = await imagePicker(type);
    if (!uri) return;
    setUploading(true);
    // Failures have already been shown. The old picture stays.
    await execPromise(upload(uri));
    setUploading(false);
  });
  return [pick, isUploading] as const;
}

type Events = {
  /** If this returns a promise, `coverLoading` stays true until the promise settles. */
  onCoverUploaded: (photo: SentPhoto, shop: Business) => unknown;
  onLogoUploaded: (photo: UploadedPhoto, uri: string, shop: Business) => unknown;
};

/** Lets staff replace the two pictures on the reward card: its cover, and the shop's logo. */
export function useCardPhotoUpload(shop: Business | undefined, {onCoverUploaded, onLogoUploaded}: Events) {
  const dispatch = useAppDispatch();
  const [uploadPercent, setUploadPercent] = useState(0);

  const [pickCover, coverLoading] = usePictureUpload(MEMBER_CARD, async uri => {
    if (!shop) return;
    setUploadPercent(0);
    await onCoverUploaded(await dispatch(actionsCRM.uploadImage(uri, MEMBER_CARD, setUploadPercent, shop)), shop);
  });
  const [pickLogo, logoLoading] = usePictureUpload(LOGO, async uri => {
    if (!shop) return;
    await onLogoUploaded(await dispatch(actionsImage.uploadImageGql(PROFILE, uri, shop.id)), uri, shop);
  });
  return {uploadPercent, pickCover, coverLoading, pickLogo, logoLoading};
}
