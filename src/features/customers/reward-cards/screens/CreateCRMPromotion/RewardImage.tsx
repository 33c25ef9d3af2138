/*
 * Shows the reward's picture and lets staff replace it. A press opens a sheet if a colour is
 * allowed, and the photo picker directly otherwise. Both ways report to the parent through
 * `change`, which holds the chosen colour and photo.
 */
import {useState} from 'react';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {useOneAtATime} from '@/base/useOneAtATime';
import {ImagePickerModal} from '@/shared/promotions/image/ImagePickerModal';
import {ImagePickerView} from '@/shared/promotions/image/ImagePickerView';
import {PromotionType} from '@/shared/promotions/kinds';
import {imagePicker} from '@/ui/photos/pickPhoto';
import type {RewardForm} from './rewardForm';

type Props = {
  form: RewardForm;
  change: (changes: Partial<RewardForm>) => void;
  canBeColor: boolean;
  isMissing: boolean;
};

/** The reward's photo. `canBeColor`: staff can also choose a colour in place of a photo. */
export function RewardImage({form: {color, imageUrl}, change, canBeColor, isMissing}: Props) {
  // Only a press with `canBeColor` opens the sheet, so it stays hidden in the simpler form.
  const [isSheetOpen, setSheetOpen] = useState(false);
  const [pickPhoto] = useOneAtATime(async () => {
    const uri = await imagePicker(PHOTO_UPLOAD_TYPE.MENU);
    // Without a picked photo, the form keeps the one it had. The photo is only noted here: the
    // parent uploads it on saving.
    if (uri) change({imageUrl: uri});
  });
  return (
    <>
      <ImagePickerView
        color={color}
        imageUrl={imageUrl}
        onImagePicker={() => (canBeColor ? setSheetOpen(true) : pickPhoto())}
        promotionType={PromotionType.CRM}
        requireFieldPic={isMissing}
      />
      <ImagePickerModal
        color={color}
        onCloseModal={() => setSheetOpen(false)}
        onSelectImage={change}
        promotionType={PromotionType.CRM}
        visible={isSheetOpen}
      />
    </>
  );
}
