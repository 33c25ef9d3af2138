import type {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import type {Size} from '@/device/photos/types';

export type PhotoType = (typeof PHOTO_UPLOAD_TYPE)[keyof typeof PHOTO_UPLOAD_TYPE];

const wide = {width: 1920, height: 1080};
const small = {width: 512, height: 512};

/**
 * The size of a cropped photo of each kind. Photos that aren't cropped are scaled down to fit into it. Kinds without a
 * size aren't scaled.
 */
export const imageSize: Partial<Record<PhotoType, Size>> = {
  cover: wide,
  MEMBER_CARD: wide,
  REDEEMABLE_ITEM: wide,
  menu: {width: 1900, height: 1900},
  logo: small,
  defaultPhoto: small,
  profile: small,
  SQUARE_PROFILE: small,
};
