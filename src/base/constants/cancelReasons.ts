/** For orders to which none of the following lists applies. */
export const PREDEFINED_REASONS = {
  OUT_OF_STOCK: 'OUT_OF_STOCK',
  NOT_AVAILABLE: 'NOT_AVAILABLE',
  SHOP_CLOSED: 'SHOP_CLOSED',
} as const;

/** For orders that are accepted automatically. */
export const PREDEFINED_REASONS_AUTO_ACCEPT = {
  OUT_OF_STOCK: 'OUT_OF_STOCK',
  NOT_AVAILABLE: 'NOT_AVAILABLE',
  ALMOST_CLOSE: 'ALMOST_CLOSE',
  SHOP_CLOSED: 'SHOP_CLOSED',
} as const;

/** For delivery orders that staff have accepted. */
export const PREDEFINED_REASONS_MANUAL_ACCEPT = {OUT_OF_STOCK: 'OUT_OF_STOCK', NOT_AVAILABLE: 'NOT_AVAILABLE'} as const;

/** For orders of the government's co-payment campaigns. */
export const PREDEFINED_REASONS_HALFHALF = {CANNOT_UPLOAD: 'CANNOT_UPLOAD', CANNOT_SCANNED: 'CANNOT_SCANNED'} as const;

/** Sent together with a reason that staff have typed. */
export const OTHER_REASON = 'OTHER';
