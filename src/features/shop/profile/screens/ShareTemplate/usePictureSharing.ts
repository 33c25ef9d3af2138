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

const type = 'image/*';

/** Resolves after the last state change is drawn. */
const waitForRedraw = () => new Promise(resolve => requestAnimationFrame(() => requestAnimationFrame(resolve)));

export type Dialog = {kind: 'facebook' | typeof AppShareType.Save; picture: string};

/** Captures the view, and shares or saves the picture. Also copies the shop's message, to paste it into the post. */
export function usePictureSharing(view: RefObject<View | null>, template?: string) {
  const message = useAppSelector(({share}) => share.value.message) ?? '';
  const sendsInstagramContent = useFeatureFlagEnabled('dpq.omx-app.fix-share-instagram-error.allowed-version');
  const [dialog, setDialog] = useState<Dialog>();

  // Safari only allows copying right after a press. If it fails, the picture is shared without the message.
  const copyMessage = () => execPromise(clipboard.copy(message));

  const save = async (picture: string) => {
    await gallery.savePicture(picture);
    await copyMessage();
    setDialog({kind: AppShareType.Save, picture});
  };

  const shareWith = async (app: SocialApp, picture: string) => {
    if (!(await isInstalled(app))) return;
    const needsContent = app === 'instagram' && sendsInstagramContent;
    const [content] = needsContent ? await execPromise(files.readBase64(picture)) : [];
    await copyMessage();
    trackShareButton(app === 'facebook' ? 'shareNow' : 'share', app, template);
    // Only Twitter accepts a text. For the other apps, the user pastes it. On iOS, they read the picture from the
    // user's photos.
    if (app === 'twitter') {
      await sharing.shareFile({app, file: picture, type, text: message});
    } else {
      if (facts.os === 'ios') await gallery.savePicture(picture);
      await sharing.shareFile({app, file: content ? `data:image/jpeg;base64,${content}` : picture, type});
    }
  };

  const shareByAnyApp = async (picture: string) => {
    await copyMessage();
    trackShareButton('share', AppShareType.Other, template);
    await sharing.shareFile({file: picture, type, text: message});
  };

  const sendPicture = (kind: Exclude<ShareKind, 'facebook'>, picture: string) => {
    if (kind === AppShareType.Save) return save(picture);
    return kind === AppShareType.Other ? shareByAnyApp(picture) : shareWith(kind, picture);
  };

  const [capture, isCapturing] = useOneAtATime(async (kind: ShareKind) => {
    if (facts.os === 'web') await copyMessage();
    // Continue even if the user refuses: if the permission is really needed, saving fails.
    if (facts.os === 'android') await requestAppPermission(AppPermission.Storage);
    await waitForRedraw();
    const [picture] = await alertIfDeviceFails(captureView(view));
    if (!picture) return;
    if (kind === 'facebook') {
      trackShareButton('share', kind, template);
      setDialog({kind, picture});
    } else {
      void alertIfDeviceFails(sendPicture(kind, picture));
    }
  });

  /** Closes the dialog, and opens Facebook if the dialog was for it. */
  const share = ({kind, picture}: Dialog) => {
    setDialog(undefined);
    if (kind === 'facebook') void alertIfDeviceFails(shareWith(kind, picture));
  };

  return {capture, isCapturing, dialog, closeDialog: () => setDialog(undefined), share};
}
