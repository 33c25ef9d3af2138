import {type RefObject, useState} from 'react';
import type {View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useFeatureFlagEnabled} from '@/config/flags';
import {captureView} from '@/device/capture';
import {clipboard} from '@/device/clipboard';
import {facts} from '@/device/facts';
import {files} from '@/device/files';
import {gallery} from '@/device/gallery';
import {sharing} from '@/device/sharing';
import type {SocialApp} from '@/device/sharing/types';
import {useAppSelector} from '@/store/hooks';
import {alertIfDeviceFails} from '@/ui/alertIfDeviceFails';
import {AppPermission, requestAppPermission} from '@/ui/appPermission';

import {trackShareButton} from '../../share/shareTracker';
import {AppShareType, isInstalled, type ShareKind} from './shareKinds';

const PICTURE_TYPE = 'image/*';

/** Resolves after the last state change is drawn. */
const waitForRedraw = () => new Promise(resolve => requestAnimationFrame(() => requestAnimationFrame(resolve)));

export type Dialog = {kind: 'facebook' | typeof AppShareType.Save; picture: string};

/**
 * Captures the view, and shares or saves the picture. Also copies the shop's message, to paste it into the post.
 * - Facebook: opens a dialog. Its button shares the picture.
 * - Other apps: shares the picture at once.
 * - "Save": saves the picture to the device, and opens a dialog.
 */
export function usePictureSharing(view: RefObject<View | null>, template?: string) {
  const message = useAppSelector(({share}) => share.value.message) ?? '';
  const sendsDataToInstagram = useFeatureFlagEnabled('dpq.omx-app.fix-share-instagram-error.allowed-version');
  const [dialog, setDialog] = useState<Dialog>();

  /** Never fails: the picture can be shared without the message. */
  const copyMessage = () => execPromise(clipboard.copy(message));

  const save = async (picture: string) => {
    await gallery.savePicture(picture);
    await copyMessage();
    setDialog({kind: AppShareType.Save, picture});
  };

  const shareByApp = async (app: SocialApp, picture: string) => {
    if (!(await isInstalled(app))) return;
    const sendsData = app === 'instagram' && sendsDataToInstagram;
    const [base64] = sendsData ? await execPromise(files.readBase64(picture)) : [];
    await copyMessage();
    trackShareButton(app === 'facebook' ? 'shareNow' : 'share', app, template);
    // Only Twitter accepts a text. For the other apps, the user pastes it. On iOS, these apps read the picture from the
    // user's photos.
    if (app === 'twitter') {
      await sharing.shareFile({app, file: picture, type: PICTURE_TYPE, text: message});
      return;
    }
    if (facts.os === 'ios') await gallery.savePicture(picture);
    const file = base64 ? `data:image/jpeg;base64,${base64}` : picture;
    await sharing.shareFile({app, file, type: PICTURE_TYPE});
  };

  const shareByAnyApp = async (picture: string) => {
    await copyMessage();
    trackShareButton('share', AppShareType.Other, template);
    await sharing.shareFile({file: picture, type: PICTURE_TYPE, text: message});
  };

  const shareOrSave = (kind: Exclude<ShareKind, 'facebook'>, picture: string) => {
    switch (kind) {
      case AppShareType.Save:
        return save(picture);
      case AppShareType.Other:
        return shareByAnyApp(picture);
      default:
        return shareByApp(kind, picture);
    }
  };

  const [capture, isCapturing] = useOneAtATime(async (kind: ShareKind) => {
    // Safari only allows copying right after a press.
    if (facts.os === 'web') await copyMessage();
    // Continue even if the user refuses: if the permission is really needed, saving fails.
    if (facts.os === 'android') await requestAppPermission(AppPermission.Storage);
    // `isCapturing` hides the edit button, which lies in the view.
    await waitForRedraw();
    const [picture] = await alertIfDeviceFails(captureView(view));
    if (!picture) return;
    if (kind === 'facebook') {
      trackShareButton('share', kind, template);
      setDialog({kind, picture});
      return;
    }
    void alertIfDeviceFails(shareOrSave(kind, picture));
  });

  /** Closes the dialog, and opens Facebook if the dialog was for it. */
  const confirmDialog = ({kind, picture}: Dialog) => {
    setDialog(undefined);
    if (kind === 'facebook') void alertIfDeviceFails(shareByApp(kind, picture));
  };

  return {capture, isCapturing, dialog, closeDialog: () => setDialog(undefined), confirmDialog};
}
