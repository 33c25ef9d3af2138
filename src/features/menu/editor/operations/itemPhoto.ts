import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {isMartGetDefaultPhoto} from '@/store/mart';
import type {AppThunk} from '@/store/types';
import {eventDefaultMenuMartPhoto} from '../state/defaultMenuMartPhoto';
import {actionsEditMenuPage} from '../state/editMenuPage';
import {actionsDefaultMenuMartPhoto} from './defaultMenuMartPhoto';

/** `result`: false if the upload has failed. */
type Upload = {result: Promise<boolean>; isEditorClosed: () => boolean};

/** The newest upload in flight. Its editor may be closed by now. */
let newestUpload: Upload | undefined;

/** Counts all uploads, so that each one can see whether a newer one has begun. */
let uploadCount = 0;

/**
 * Waits for the upload of the open editor, since a save would send the previous photo. Returns false if the upload has
 * failed.
 */
export async function waitForPhotoUpload(): Promise<boolean> {
  if (!newestUpload || newestUpload.isEditorClosed()) return true;
  return newestUpload.result;
}

/**
 * Uploads a photo. Puts it into the form if `isWanted` is true afterwards, and staff haven't chosen another photo.
 * Returns false if the upload has failed.
 */
const uploadIntoForm =
  (
    url: string,
    restaurantId: number,
    onProgress: (fraction: number) => void,
    isWanted: () => boolean,
  ): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const photoBefore = getState().ui.editMenuPage.photo;
    const request = actionsMenu.uploadImage(url, PHOTO_UPLOAD_TYPE.MENU, onProgress, restaurantId);
    const [photo] = await execPromise(dispatch(request));
    if (!photo) return false;
    const isPhotoUnchanged = getState().ui.editMenuPage.photo === photoBefore;
    if (isWanted() && isPhotoUnchanged) {
      dispatch(actionsEditMenuPage.setEditMenuPage({photo: {url, id: String(photo.id)}}));
      // The item has a photo now, so the response to a search for photos is no longer needed.
      dispatch(eventDefaultMenuMartPhoto.setNewestSearch(undefined));
    }
    return true;
  };

/** Uploads a photo for the edited item. `onProgress`: called with the uploaded fraction, and with 1 at the end. */
export const sendItemPhoto =
  (
    url: string,
    restaurantId: number,
    onProgress: (fraction: number) => void,
    isEditorClosed: () => boolean,
  ): AppThunk<Promise<void>> =>
  async dispatch => {
    uploadCount += 1;
    const uploadNumber = uploadCount;
    const isNewest = () => uploadNumber === uploadCount;
    const reportProgress = (fraction: number) => {
      if (isNewest()) onProgress(fraction);
    };
    const isWanted = () => isNewest() && !isEditorClosed();
    const result = dispatch(uploadIntoForm(url, restaurantId, reportProgress, isWanted));
    newestUpload = {result, isEditorClosed};
    await result;
    reportProgress(1);
    // If the upload has failed, the next save sends the previous photo, which the form still has.
    if (isNewest()) newestUpload = undefined;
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
    const choicesBefore = getState().ui.editMenuPage.photo.selectDefaultPhoto ?? 0;
    const photo = {url, selectedDefaultPhotoId, selectDefaultPhoto: choicesBefore + 1};
    dispatch(actionsEditMenuPage.setEditMenuPage({photo}));
    dispatch(eventDefaultMenuMartPhoto.resetDefaultPhoto());
  };
