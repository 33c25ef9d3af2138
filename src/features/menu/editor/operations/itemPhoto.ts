import {fireAndForget} from '@/base/fireAndForget';
import {isMartGetDefaultPhoto} from '@/store/mart';
import type {AppThunk} from '@/store/types';
import {eventDefaultMenuMartPhoto} from '../state/defaultMenuMartPhoto';
import {actionsEditMenuPage} from '../state/editMenuPage';
import {actionsDefaultMenuMartPhoto} from './defaultMenuMartPhoto';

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
