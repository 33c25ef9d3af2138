import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {isMartGetDefaultPhoto} from '@/store/mart';
import type {AppThunk} from '@/store/types';
import {eventDefaultMenuMartPhoto} from '../state/defaultMenuMartPhoto';
import {actionsEditMenuPage} from '../state/editMenuPage';
import {actionsDefaultMenuMartPhoto} from './defaultMenuMartPhoto';

type Upload = {sent: Promise<boolean>; isClosed: () => boolean};

/** The newest upload that runs, of which there may be one for an editor that was closed since. */
let newest: Upload | undefined;

/** Ends with the editor's upload, and tells whether it went well. A save would send the photo before it. */
export const whenPhotoIsSent = async () => !newest || newest.isClosed() || newest.sent;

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
    const shown = getState().ui.editMenuPage.photo;
    const upload: Upload = {isClosed, sent: Promise.resolve(false)};
    const tell = (part: number) => newest === upload && onProgress(part);
    const send = async () => {
      const request = actionsMenu.uploadImage(url, PHOTO_UPLOAD_TYPE.MENU, tell, restaurantId);
      const [photo] = await execPromise(dispatch(request));
      if (photo && newest === upload && !isClosed() && getState().ui.editMenuPage.photo === shown) {
        dispatch(actionsEditMenuPage.setEditMenuPage({photo: {url, id: String(photo.id)}}));
        // The item has a photo: those that are still searched for come too late.
        dispatch(eventDefaultMenuMartPhoto.setAsked(undefined));
      }
      return Boolean(photo);
    };
    newest = upload;
    upload.sent = send();
    await upload.sent;
    tell(1);
    // The next save goes on with the photo that the form shows.
    if (newest === upload) newest = undefined;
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
