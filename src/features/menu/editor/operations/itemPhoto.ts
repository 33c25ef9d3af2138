import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {isMartGetDefaultPhoto} from '@/store/mart';
import type {AppThunk} from '@/store/types';
import {eventDefaultMenuMartPhoto} from '../state/defaultMenuMartPhoto';
import {actionsEditMenuPage} from '../state/editMenuPage';
import {actionsDefaultMenuMartPhoto} from './defaultMenuMartPhoto';

type Upload = {result: Promise<boolean>; isClosed: () => boolean};

/** The newest upload that runs, of which there may be one for an editor that was closed since. */
let newestUpload: Upload | undefined;

/** Ends with the editor's upload, and tells whether it went well. A save would send the photo before it. */
export async function waitForPhotoUpload(): Promise<boolean> {
  if (!newestUpload || newestUpload.isClosed()) return true;
  return newestUpload.result;
}

/**
 * Uploads the photo of the edited item, and puts it into the form unless the editor was closed or another photo chosen
 * meanwhile.
 */
export const sendItemPhoto =
  (
    url: string,
    restaurantId: number,
    onProgress: (part: number) => void,
    isClosed: () => boolean,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const photoBefore = getState().ui.editMenuPage.photo;
    const upload: Upload = {isClosed, result: Promise.resolve(false)};
    const reportProgress = (part: number) => {
      if (newestUpload === upload) onProgress(part);
    };
    const send = async () => {
      const request = actionsMenu.uploadImage(url, PHOTO_UPLOAD_TYPE.MENU, reportProgress, restaurantId);
      const [photo] = await execPromise(dispatch(request));
      const isPhotoUnchanged = getState().ui.editMenuPage.photo === photoBefore;
      if (photo && newestUpload === upload && !isClosed() && isPhotoUnchanged) {
        dispatch(actionsEditMenuPage.setEditMenuPage({photo: {url, id: String(photo.id)}}));
        // The item has a photo: those that are still searched for come too late.
        dispatch(eventDefaultMenuMartPhoto.setNewestSearch(undefined));
      }
      return Boolean(photo);
    };
    newestUpload = upload;
    upload.result = send();
    await upload.result;
    reportProgress(1);
    // The next save goes on with the photo that the form shows.
    if (newestUpload === upload) newestUpload = undefined;
  };

/** Looks for photos of the platform that fit the name, while the item has none. */
export const searchItemPhotos =
  (name: string): AppThunk =>
  (dispatch, getState) => {
    const hasPhoto = Boolean(getState().ui.editMenuPage.photo.url);
    if (hasPhoto || name.trim() === '' || !isMartGetDefaultPhoto()) return;
    fireAndForget(dispatch(actionsDefaultMenuMartPhoto.getPhoto(name)));
  };

/** Gives the item a photo of the platform. The others need no longer be offered. */
export const chooseDefaultPhoto =
  (url: string | undefined, selectedDefaultPhotoId: string): AppThunk =>
  (dispatch, getState) => {
    const count = getState().ui.editMenuPage.photo.selectDefaultPhoto ?? 0;
    const photo = {url, selectedDefaultPhotoId, selectDefaultPhoto: count + 1};
    dispatch(actionsEditMenuPage.setEditMenuPage({photo}));
    dispatch(eventDefaultMenuMartPhoto.resetDefaultPhoto());
  };
