/*
 * Takes a photo from the picker to the saved item in a fixed order: choose, upload, read the item,
 * update it. Each step needs the result of the one before, and the function returns early once one
 * is missing.
 */
import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsAlert} from '@/store/operations/alert';
import type {SentPhoto} from '@/store/operations/image';
import {readForUpdate} from '@/store/operations/newestRecord';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import {imagePicker} from '@/ui/photos/pickPhoto';

import {mapUpdateMenuItemInput} from '../itemUpdate';

/**
 * Lets staff choose a photo for an item, and saves it. Returns undefined if they have chosen none. After a failure,
 * which this function shows, `photoId` is missing.
 */
export const changeMenuPhoto =
  (menuId: string, businessId: number): AppThunk<Promise<{photoId?: SentPhoto['id']} | undefined>> =>
  async (dispatch, getState) => {
    const photoType = PHOTO_UPLOAD_TYPE.MENU;
    const picture = await imagePicker(photoType);
    if (!picture) return undefined;

    // Uploading comes before reading the item. The update sends all fields back, so a copy read
    // before a slow upload could overwrite what colleagues changed meanwhile.
    const [photo] = await execPromise(dispatch(actionsMenu.uploadImage(picture, photoType, undefined, businessId)));
    // An empty object tells the caller that a photo was chosen but not saved, unlike undefined.
    if (!photo) return {};
    const read = readForUpdate(actionsMenu.getSingleMenuItemById(menuId, businessId));
    const [menuItem] = await execPromise(dispatch(read));
    const userId = selectUserId(getState());
    if (!menuItem || !userId) return {};
    // Checked on the item just read. The photo is already uploaded by then, but the item stays
    // unchanged.
    if (menuItem.forbidOmxChange) {
      dispatch(actionsAlert.tellNoEditPermission());
      return {};
    }
    const input = mapUpdateMenuItemInput({
      requireData: {userId, businessId, menuId},
      menuItem,
      newMenuItem: {photoId: photo.id},
    });
    const [, error] = await execPromise(dispatch(actionsMenu.updateMenu(input)));
    showFailure(error);
    // The id is only returned once the update has succeeded, not after the upload alone.
    return error ? {} : {photoId: photo.id};
  };
