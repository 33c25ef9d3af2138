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

/** The newest upload in flight. Its editor may be closed by now. */
let newestUpload: Upload | undefined;

/**
 * Waits for the upload of the open editor, since a save would send the previous photo. Returns false if the upload has
 * failed.
 */
export async function waitForPhotoUpload(): Promise<boolean> {
  if (!newestUpload || newestUpload.isClosed()) return true;
  return newestUpload.result;
}

/**
 * Uploads the photo of the edited item and puts it into the form, unless staff have closed the editor or chosen another
 * photo meanwhile.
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
        // The item has a photo now, so the response to a search for photos is no longer needed.
        dispatch(eventDefaultMenuMartPhoto.setNewestSearch(undefined));
      }
      return Boolean(photo);
    };
    newestUpload = upload;
    upload.result = send();
    await upload.result;
    reportProgress(1);
    // After a failed upload, the next save no longer waits, and sends the photo that the form shows.
    if (newestUpload === upload) newestUpload = undefined;
  };

/** Searches the platform's photos for the typed name, unless the item has a photo. */
export const searchItemPhotos =
  (name: string): AppThunk =>
  (dispatch, getState) => {
    const hasPhoto = Boolean(getState().ui.editMenuPage.photo.url);
    if (hasPhoto || name.trim() === '' || !isMartGetDefaultPhoto()) return;
    fireAndForget(dispatch(actionsDefaultMenuMartPhoto.getPhoto(name)));
  };

/** Puts a photo of the platform into the form, and clears the suggestions. */
export const chooseDefaultPhoto =
  (url: string | undefined, selectedDefaultPhotoId: string): AppThunk =>
  (dispatch, getState) => {
    const count = getState().ui.editMenuPage.photo.selectDefaultPhoto ?? 0;
    const photo = {url, selectedDefaultPhotoId, selectDefaultPhoto: count + 1};
    dispatch(actionsEditMenuPage.setEditMenuPage({photo}));
    dispatch(eventDefaultMenuMartPhoto.resetDefaultPhoto());
  };
