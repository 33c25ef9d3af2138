export const PREDEFINED_REASONS = {
  OUT_OF_STOCK: 'OUT_OF_STOCK',
  NOT_AVAILABLE: 'NOT_AVAILABLE',
  SHOP_CLOSED: 'SHOP_CLOSED',
} as const;

/** For accepted orders that carry an auto-accept type. */
export const PREDEFINED_REASONS_AUTO_ACCEPT = {
  OUT_OF_STOCK: 'OUT_OF_STOCK',
  NOT_AVAILABLE: 'NOT_AVAILABLE',
  ALMOST_CLOSE: 'ALMOST_CLOSE',
  SHOP_CLOSED: 'SHOP_CLOSED',
} as const;

/** For accepted deliveries without one. */
export const PREDEFINED_REASONS_MANUAL_ACCEPT = {OUT_OF_STOCK: 'OUT_OF_STOCK', NOT_AVAILABLE: 'NOT_AVAILABLE'} as const;

/** For orders of the government's co-payment campaigns. */
export const PREDEFINED_REASONS_HALFHALF = {CANNOT_UPLOAD: 'CANNOT_UPLOAD', CANNOT_SCANNED: 'CANNOT_SCANNED'} as const;

/** Sent along with what staff typed themselves. */
export const OTHER_REASON = 'OTHER';
