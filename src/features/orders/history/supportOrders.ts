import {ORDER_STATUS} from '@/base/constants/orders';
import {dateLib, formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {COOKING} from '@/shared/orders/orderEnd';
import type {DateRange} from '@/store/state/dateRange';

/** What support is asked for. */
export const CSOrderContactTopic = {
  CANCEL_ORDER: 'CANCEL_ORDER',
  ABOUT_ORDER: 'ABOUT_ORDER',
  NOT_SPECIFIED: 'NOT_SPECIFIED',
} as const;
export type CSOrderContactTopic = keyof typeof CSOrderContactTopic;

/** The groups of statuses that staff choose from. */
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

/** Only what hasn't left the shop can be cancelled. */
const CANCEL_CS_ORDER_STATUS_TO_ORDER_STATUSES: StatusesOfGroup = {
  Ongoing: inShop,
  Canceled: [],
  Completed: [],
};

const groupsOf = (topic: CSOrderContactTopic) =>
  topic === 'CANCEL_ORDER' ? CANCEL_CS_ORDER_STATUS_TO_ORDER_STATUSES : CS_ORDER_STATUS_TO_ORDER_STATUSES;

/** The statuses of the chosen groups; of all when none is chosen. */
export const getOrderStatuses = (chosen: readonly CSOrderStatus[], topic: CSOrderContactTopic): string[] =>
  (chosen.length > 0 ? chosen : CS_ORDER_STATUS_CHOICES).flatMap(group => groupsOf(topic)[group]);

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
