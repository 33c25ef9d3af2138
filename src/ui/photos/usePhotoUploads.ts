import {useEffect, useRef, useState} from 'react';

import {runUnlessRunning} from '@/base/runUnlessRunning';
import {showFailure} from '@/base/showFailure';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useUnmountCheck} from '@/base/useUnmountCheck';

import {useCancellableWait} from '../useCancellableWait';
import {useIsPageInFront} from '../useIsPageInFront';
import type {PhotoType} from './limits';
import {imagePicker, pickCroppedPhoto} from './pickPhoto';

/**
 * Milliseconds in which a second press opens no second picker. Later presses do: older browsers don't tell when the user
 * has closed their file chooser, so the first picker may never settle.
 */
const DOUBLE_PRESS_MS = 1000;

type NewPhoto<Uploaded> = {
  /** A form has one photo of each type: the photo chosen last replaces earlier ones. */
  type: PhotoType;
  /** Lets the user crop the photo to the size of its type. */
  isCropped?: boolean;
  /** `onProgress`: call it with the sent part, from 0 to 1, or with -1 if the size is unknown. */
  upload: (uri: string, onProgress: (part: number) => void) => Promise<Uploaded>;
  /** Puts the photo into the form. If this returns a promise, the photo counts as uploading until it settles. */
  onUploaded: (photo: Uploaded, uri: string) => unknown;
};

/**
 * Uploads the photos of a form while staff go on editing, and saves the form after the uploads. If an upload fails,
 * staff see the failure, and the form isn't saved. A form that has closed drops its photos.
 *
 * `saveForm`: leave it out on a page that saves each photo in `onUploaded`. The page also does so after it has closed.
 *
 * - `choose` lets staff choose a photo, also during an upload, but not while another file is read or cropped.
 * - `isUploading` is true from the moment when staff have chosen a photo. Pass it to `BackConfirmGuard`.
 * - `progress` has the sent part of each photo that is uploading. Don't mark such a photo as missing.
 * - `save` waits for the uploads, and until the page is in front. Then it calls `saveForm` of the newest render. Check
 *   the input before you call `save`.
 * - `saving` has the props of `Saving`.
 */
export function usePhotoUploads(saveForm?: () => Promise<unknown>) {
  const isUnmounted = useUnmountCheck();
  const isPageInFront = useIsPageInFront();
  /** The type of a chosen photo that isn't uploading yet, since reading a large file takes a moment. */
  const [typeInReading, setTypeInReading] = useState<PhotoType>();
  const [sentParts, setSentParts] = useState<Partial<Record<PhotoType, number>>>({});
  const newestUploads = useRef<Partial<Record<PhotoType, symbol>>>({});
  const progress = typeInReading ? {[typeInReading]: 0, ...sentParts} : sentParts;
  const isUploading = Object.keys(progress).length > 0;

  const newestSaveForm = useRef(saveForm);
  const endWait = useRef((_maySave: boolean) => {});
  const [waitFor, giveUp] = useCancellableWait();
  const [save, isSaving] = useOneAtATime(async () => {
    const wait = new Promise<boolean>(resolve => {
      endWait.current = resolve;
    });
    if (await waitFor(wait)) await newestSaveForm.current?.();
  });
  useEffect(() => {
    newestSaveForm.current = saveForm;
  });
  const canSave = !isUploading && isPageInFront;
  // `giveUp` is set while `save` waits.
  useEffect(() => {
    if (canSave && giveUp) endWait.current(true);
  }, [canSave, giveUp]);

  /** Ends the upload of this type. Call it if staff choose a photo that is on the server already. */
  const drop = (type: PhotoType) => {
    delete newestUploads.current[type];
    setSentParts(parts => {
      const others = {...parts};
      delete others[type];
      return others;
    });
  };
  const send = async <Uploaded>(uri: string, {type, upload, onUploaded}: NewPhoto<Uploaded>) => {
    const id = Symbol();
    newestUploads.current[type] = id;
    const isWanted = () => newestUploads.current[type] === id && !(saveForm && isUnmounted());
    const onProgress = (part: number) => {
      if (isWanted()) setSentParts(parts => ({...parts, [type]: part}));
    };
    onProgress(0);
    try {
      const photo = await upload(uri, onProgress);
      if (isWanted()) await onUploaded(photo, uri);
    } catch (failure) {
      if (isWanted()) {
        endWait.current(false);
        showFailure(failure);
      }
    }
    if (isWanted()) drop(type);
  };

  const pickAndSend = async <Uploaded>(photo: NewPhoto<Uploaded>) => {
    const {type, isCropped} = photo;
    const onChosen = () => setTypeInReading(type);
    const uri = isCropped ? (await pickCroppedPhoto(type, onChosen))?.path : await imagePicker(type, onChosen);
    setTypeInReading(undefined);
    // Not awaited, so that staff can choose another photo during the upload.
    if (uri) void send(uri, photo);
    // Without the photo, the form may be incomplete.
    else endWait.current(false);
  };
  const [pickerKey] = useState(Symbol);
  const choose = <Uploaded>(photo: NewPhoto<Uploaded>) => {
    // The cropper of a second photo would replace the cropper of the first one, and the first photo would be lost.
    if (!typeInReading) void runUnlessRunning(pickerKey, () => pickAndSend(photo), DOUBLE_PRESS_MS);
  };

  const saving = {visible: isSaving, isSending: Boolean(giveUp), onGiveUp: giveUp};
  return {choose, drop, progress, isUploading, save, saving};
}

export type PhotoUploads = Omit<ReturnType<typeof usePhotoUploads>, 'save'>;
