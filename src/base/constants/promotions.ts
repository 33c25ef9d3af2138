/** The state of a prepaid deal's coupon. */
export const dealState = {CANCEL: -7, PAID: 3, REDEMPTION: 4, EXPIRE: 5} as const;

/** The service that a promotion belongs to. */
export const promotionType = {KELVRA: 'KELVRA', ROAMLY: 'ROAMLY'} as const;

/**
 * Background colours for promotions without a picture. The first is the default. They end in their opacity ("ff"). The
 * server expects them without "#".
 */
export const PROMOTION_COLORS = [
  '#787F83ff',
  '#6483B1ff',
  '#4AA9B9ff',
  '#F3B00Eff',
  '#F45E28ff',
  '#FB8C98ff',
  '#2C8A00ff',
  '#49C34Eff',
  '#9D6A2Fff',
  '#FF1D00ff',
] as const;
