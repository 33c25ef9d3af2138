import type {Screen} from '@/base/screen';

import type {CropperParams} from './choosePart';

/** Phones have a cropper of their own, so this screen only opens in browsers. */
const PhotoCropper: Screen<CropperParams> = () => null;

export default PhotoCropper;
