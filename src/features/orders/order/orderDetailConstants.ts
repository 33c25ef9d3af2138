import {ORDER_STATUS} from '@/base/constants/orders';

/** The statuses in which an accepted order may be edited. */
export const EDITABLE_STATUS: readonly string[] = [
  ORDER_STATUS.IN_PROGRESS,
  ORDER_STATUS.READY_TO_PICK_UP,
  ORDER_STATUS.DRIVER_CONFIRMED,
  ORDER_STATUS.DRIVER_ARRIVED,
];

/** Where an edit was started. */
export const EDIT_ORDER_ORIGIN = {
  CONTACT_CUSTOMER_REASON: 'CONTACT_CUSTOMER_REASON',
  CANCEL_ORDER: 'CANCEL_ORDER',
} as const;
export type EditOrderOrigin = keyof typeof EDIT_ORDER_ORIGIN;

/** For the times of the order detail. */
export const ORDER_DETAIL_DATE_TIME_FORMAT = 'D MMM YY, HH:mm';
