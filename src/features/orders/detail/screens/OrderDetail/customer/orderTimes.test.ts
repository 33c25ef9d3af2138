/*
 * Checks the lines that getOrderTimes returns for orders at different stages. Each case changes
 * parts of one accepted delivery order and lists only the lines that follow the one for the
 * acceptance, which the test body adds itself.
 */
import {dateLib} from '@/i18n/dates';
import {i18n} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';

import {getOrderTimes} from './orderTimes';

const accepted = new Date(2024, 0, 5, 14, 3).getTime();
/**
 * For example, at(7, 5) is 425 seconds after 14:03, so 14:10:05, which the expected line shows as
 * 14:10.
 */
const at = (minutes: number, seconds = 0) => accepted + (minutes * 60 + seconds) * 1000;

// Messages and dates have separate locale settings, and the expected lines need English in both.
beforeAll(() => {
  i18n.locale = 'en';
  dateLib.locale('en');
});

it.each<[string, Partial<OrderDetail>, string[]]>([
  ['new', {acceptedTime: 0, orderStatus: 'CREATED'}, []],
  ['being cooked', {orderStatus: 'IN_PROGRESS', acceptedBy: 'Som'}, ['Order recipient: Som']],
  ['ready', {orderReadyToPickUpTime: at(7, 5)}, ['Ready to deliver: 5 Jan 24, 14:10', 'Preparation time: 7 m 05 s']],
  [
    'ready in just under an hour',
    {orderReadyToPickUpTime: at(59, 59)},
    ['Ready to deliver: 5 Jan 24, 15:02', 'Preparation time: 59 m 59 s'],
  ],
  [
    'ready after an hour',
    {orderReadyToPickUpTime: at(60)},
    ['Ready to deliver: 5 Jan 24, 15:03', 'Preparation time: Over 60 mins'],
  ],
  [
    'on its way, and was never marked as ready',
    {orderStatus: 'DELIVERING'},
    ["Ready to deliver: didn't tap 'Ready'", 'Preparation time: -'],
  ],
  ['picked up', {customerType: 'PICKUP', orderStatus: 'FINISH', orderReadyToPickUpTime: at(5)}, []],
  ['cancelled', {orderStatus: 'CANCELED_OWNER', revenueRecognitionTime: at(2)}, ['Order canceled: 5 Jan 24, 14:05']],
])('getOrderTimes lists what has happened to an order that is %s', (_, changes, lines) => {
  // The changes come last so that they replace the defaults.
  const order = {orderStatus: 'IN_PROGRESS', customerType: 'DELIVERY', acceptedTime: accepted, ...changes};
  // The new order has an acceptedTime of 0, so it expects an empty list.
  const received = order.acceptedTime ? ['Order received: 5 Jan 24, 14:03'] : [];
  expect(getOrderTimes(order as OrderDetail)).toEqual([...received, ...lines]);
});
