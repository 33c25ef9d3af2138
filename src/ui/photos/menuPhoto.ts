import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {getStore} from '@/store/current';
import {actionsImage} from '@/store/operations/image';

const {MENU} = PHOTO_UPLOAD_TYPE;

/** Returns options for `choose` of `usePhotoUploads`: the photo of a menu item or a promotion. */
export const menuPhoto = (shopId: number) => ({
  type: MENU,
  upload: (uri: string) => getStore().dispatch(actionsImage.uploadImageGql(MENU, uri, shopId)),
});
