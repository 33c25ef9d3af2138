import {ORDER_STATUS} from '@/base/constants/orders';
import {dateLib, formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {COOKING} from '@/shared/orders/orderEnd';
import type {DateRange} from '@/store/state/dateRange';

// "CS" in names means customer service.

/** What staff need from support. */
export const CSOrderContactTopic = {
  CANCEL_ORDER: 'CANCEL_ORDER',
  ABOUT_ORDER: 'ABOUT_ORDER',
  NOT_SPECIFIED: 'NOT_SPECIFIED',
} as const;
export type CSOrderContactTopic = keyof typeof CSOrderContactTopic;

/** The groups of order statuses from which staff can choose. */
export const CSOrderStatus = {Ongoing: 'Ongoing', Canceled: 'Canceled', Completed: 'Completed'} as const;
export type CSOrderStatus = keyof typeof CSOrderStatus;

export const CS_ORDER_STATUS_CHOICES: readonly CSOrderStatus[] = ['Ongoing', 'Canceled', 'Completed'];

type StatusesOfGroup = Record<CSOrderStatus, readonly string[]>;

const {CREATED, PENDING_ADD, READY_TO_PICK_UP, DELIVERING} = ORDER_STATUS;
const inShop = [CREATED, PENDING_ADD, ...COOKING, READY_TO_PICK_UP];

const CS_ORDER_STATUS_TO_ORDER_STATUSES: StatusesOfGroup = {
  Ongoing: [...inShop, DELIVERING],
  Canceled: [
    ORDER_STATUS.CANCELED_OWNER,
    ORDER_STATUS.CANCELED_TIMEOUT,
    ORDER_STATUS.CANCELED_VENDOR,
    ORDER_STATUS.CANCELED_CUSTOMER,
  ],
  Completed: [ORDER_STATUS.FINISH],
};

/** For the list of orders to cancel. Orders that have left the shop can't be cancelled. */
const CANCEL_CS_ORDER_STATUS_TO_ORDER_STATUSES: StatusesOfGroup = {
  Ongoing: inShop,
  Canceled: [],
  Completed: [],
};

const groupsOf = (topic: CSOrderContactTopic) =>
  topic === 'CANCEL_ORDER' ? CANCEL_CS_ORDER_STATUS_TO_ORDER_STATUSES : CS_ORDER_STATUS_TO_ORDER_STATUSES;

/** Returns the statuses of the chosen groups or, if none is chosen, of all groups. */
export const getOrderStatuses = (chosen: readonly CSOrderStatus[], topic: CSOrderContactTopic): string[] =>
  (chosen.length > 0 ? chosen : CS_ORDER_STATUS_CHOICES).flatMap(group => groupsOf(topic)[group]);

/** Returns the group of a status. Undefined if the list doesn't show orders with this status. */
export const getCSOrderStatus = (status: string, topic: CSOrderContactTopic): CSOrderStatus | undefined =>
  CS_ORDER_STATUS_CHOICES.find(group => groupsOf(topic)[group].includes(status));

export function getCSOrderStatusText(group: CSOrderStatus): string {
  switch (group) {
    case 'Ongoing':
      return t('contactCSOrders.status.ongoing');
    case 'Canceled':
      return t('contactCSOrders.status.canceled');
    case 'Completed':
      return t('contactCSOrders.status.completed');
  }
}

export const getOrderStatusesText = (chosen: readonly CSOrderStatus[]) =>
  chosen.map(getCSOrderStatusText).join(', ') || t('contactCSOrders.status.placeholder');

export function getDateRangeText({startDate, endDate}: DateRange): string {
  const [start, end] = [startDate, endDate].map(date => formatDate(date, 'DD MMM YY'));
  return dateLib(startDate).isSame(endDate, 'day') ? `${start}` : `${start} - ${end}`;
}
