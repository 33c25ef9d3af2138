export const PHOTO_UPLOAD_TYPE = {
  LOGO: 'logo',
  COVER: 'cover',
  DEFAULT_PHOTO: 'defaultPhoto',
  MENU: 'menu',
  MEMBER_CARD: 'MEMBER_CARD',
  REDEEMABLE_ITEM: 'REDEEMABLE_ITEM',
  PROMOTION: 'PROMOTION',
  /** The picture of a sales channel. */
  MULTI_CHANNEL: 'MULTI_CHANNEL',
  POS_RECEIPT_LOGO: 'POS_RECEIPT_LOGO',
  PROFILE: 'profile',
  SQUARE_PROFILE: 'SQUARE_PROFILE',
} as const;

/** The server's rating of a new photo of the shop. */
export const AESTHETIC_LEVEL = {BAD: 'BAD', GOOD: 'GOOD'} as const;
