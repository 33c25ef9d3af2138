import {followScreens, getFrontRouteKey, isRouteKeyOpen, openOver} from '@/base/navigate';
import {type ChoosePart, PickerClosed, type PicturePart} from '@/device/photos/types';

export type CropperParams = {
  /** Missing if a link has opened the cropper: links can't contain objects. */
  request?: {
    /** The URL of the photo. */
    picture: string;
    /** The width of the part, divided by its height. */
    aspect: number;
    onChoose: (part: PicturePart) => void;
  };
};

/**
 * Returns a function that opens the cropper above the page that is in front now. If staff open a new order before the
 * photo is read, the cropper waits until they are back on this page.
 */
export function choosePartAboveThisPage(): ChoosePart {
  const page = getFrontRouteKey();
  return (picture, {width, height}) =>
    new Promise<PicturePart>((resolve, reject) => {
      let cropper: string | undefined;
      const openOrGiveUp = () => {
        const awaited = cropper ?? page;
        if (!awaited || !isRouteKeyOpen(awaited)) {
          stopFollowing();
          // Has no effect if the user has chosen a part.
          reject(new PickerClosed());
        } else if (!cropper && getFrontRouteKey() === page) {
          openOver('photoCropper', {request: {picture, aspect: width / height, onChoose: resolve}});
          cropper = getFrontRouteKey();
        }
      };
      const stopFollowing = followScreens(openOrGiveUp);
      openOrGiveUp();
    });
}
