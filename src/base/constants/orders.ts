/** Any status that begins with "CANCELED" means cancelled, even an unlisted one ("CANCELED_DRIVER"). */
export const ORDER_STATUS = {
  CREATED: 'CREATED',
  /** The table has ordered more. */
  PENDING_ADD: 'PENDING_ADD',
  PAYMENT_CONFIRMED: 'PAYMENT_CONFIRMED',
  IN_PROGRESS: 'IN_PROGRESS',
  /** Only in messages about cloud kitchens: the order has been accepted. The order itself is `IN_PROGRESS`. */
  CK_IN_PROGRESS: 'CK_IN_PROGRESS',
  FINDING_DRIVER: 'FINDING_DRIVER',
  DRIVER_MATCHED: 'DRIVER_MATCHED',
  DELIVER_TO_CUSTOMER: 'DELIVER_TO_CUSTOMER',
  READY_TO_PICK_UP: 'READY_TO_PICK_UP',
  DELIVERING: 'DELIVERING',
  DRIVER_CONFIRMED: 'DRIVER_CONFIRMED',
  DRIVER_ARRIVED: 'DRIVER_ARRIVED',
  FINISH: 'FINISH',
  WAITING_PAYMENT: 'WAITING_PAYMENT',
  /** Some restaurants of a cloud kitchen have accepted. Counts as new until all have. */
  PENDING_ACCEPT: 'PENDING_ACCEPT',
  PENDING_DELIVERY: 'PENDING_DELIVERY',
  PENDING_PICK_UP: 'PENDING_PICK_UP',
  /** All restaurants of a cloud kitchen are ready. The driver is only called after this. */
  READY_TO_CALL_ROAMLY: 'READY_TO_CALL_ROAMLY',
  CANCELED_TIMEOUT: 'CANCELED_TIMEOUT',
  CANCELED_VENDOR: 'CANCELED_VENDOR',
  CANCELED_OWNER: 'CANCELED_OWNER',
  CANCELED_CUSTOMER: 'CANCELED_CUSTOMER',
  CANCELED: 'CANCELED',
} as const;

/** How the customer gets the order. */
export const CUSTOMER_TYPE = {
  DELIVERY: 'DELIVERY',
  PICKUP: 'PICKUP',
  SELF_DELIVERY: 'SELF_DELIVERY',
  CLOUD_KITCHEN: 'CLOUD_KITCHEN',
  DINE_IN: 'DINE_IN',
} as const;

/** The automatic accepter of orders: a device of the shop (CLIENT), or the server before devices get the order. */
export const AUTO_ACCEPT_TYPE = {CLIENT: 'CLIENT', SERVER: 'SERVER'} as const;

/** What to print: the customer's receipt, the kitchen's ticket (ORDER), or both. */
export const RECEIPT_TYPE = {ALL: 'ALL', RECEIPT: 'RECEIPT', ORDER: 'ORDER'} as const;

export const PAYMENT_METHOD = {
  CASH: 'CASH',
  CREDIT_CARD: 'CREDIT_CARD',
  /** A wallet, "Tarvel Corvi Pay". */
  TVW: 'TVW',
  KELVRA_CORVI_PAY: 'KELVRA_CORVI_PAY',
  BANK_TRANSFER: 'BANK_TRANSFER',
  ROAMLY_WALLET: 'ROAMLY_WALLET',
  GOVERNMENT_WALLET: 'GOVERNMENT_WALLET',
  WECHAT_PAY: 'WECHAT_PAY',
} as const;

export const COUPON_DISCOUNT_POSITION = {TOTAL: 'TOTAL', SUBTOTAL: 'SUBTOTAL'} as const;

export const EPAYMENT_STATUS = {FAILED: 'FAILED', WAITING: 'WAITING', COMPLETED: 'COMPLETED'} as const;

/** Whether the money for an order is booked for the restaurant. */
export const REVENUE_RECOGNITION_STATE = {CAPTURED: 'CAPTURED', NOT_CAPTURED: 'NOT_CAPTURED', NONE: 'NONE'} as const;

/** Unused. */
export const HistoryFilter = {STATUS: 'status', CUSTOMER: 'customer'} as const;
