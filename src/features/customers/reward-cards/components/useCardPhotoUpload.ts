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

const {LOGO, MEMBER_CARD, PROFILE} = PHOTO_UPLOAD_TYPE;

/** Has a picture chosen and then sent. It is busy only while it sends. */
function usePicture(type: PhotoType, send: (address: string) => Promise<unknown>) {
  const [isSending, setSending] = useState(false);
  const [pick] = useOneAtATime(async () => {
    const address = await imagePicker(type);
    if (!address) return;
    setSending(true);
    // A failure has been shown, and leaves the picture as it was.
    await execPromise(send(address));
    setSending(false);
  });
  return [pick, isSending] as const;
}

type Events = {
  /** The photo counts as being sent until the answer. */
  onCover: (photo: SentPhoto, shop: Business) => unknown;
  onLogo: (photo: UploadedPhoto, address: string, shop: Business) => unknown;
};

/** The two pictures of a reward card, and the way to others. The logo is the shop's own. */
export function useCardPhotoUpload(shop: Business | undefined, {onCover, onLogo}: Events) {
  const dispatch = useAppDispatch();
  const [uploadPercent, setUploadPercent] = useState(0);

  const [pickCover, coverLoading] = usePicture(MEMBER_CARD, async address => {
    if (!shop) return;
    setUploadPercent(0);
    await onCover(await dispatch(actionsCRM.uploadImage(address, MEMBER_CARD, setUploadPercent, shop)), shop);
  });
  const [pickLogo, logoLoading] = usePicture(LOGO, async address => {
    if (!shop) return;
    await onLogo(await dispatch(actionsImage.uploadImageGql(PROFILE, address, shop.id)), address, shop);
  });
  return {uploadPercent, pickCover, coverLoading, pickLogo, logoLoading};
}
