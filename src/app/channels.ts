/*
 * Starts the creation of a fixed list of Android notification channels, one call per entry and in
 * the order of the list. No call waits for the one before it, and the caller gets no result.
 * `entry.ts` runs this at every start of the process, also at those without a screen.
 */
import {fireAndForget} from '@/base/fireAndForget';
import {notifications} from '@/device/notifications';
import type {NotificationChannel} from '@/device/notifications/types';

/**
 * Spread into the order channels and the cancel channel. `importantNotification` sets only
 * `isImportant`, so it asks for no vibration.
 */
const ring = {vibration: true, isImportant: true};

/** Android's notification channels. Never change ids or sounds: the servers' push messages use them. */
const channels: NotificationChannel[] = [
  {id: 'order', name: 'Order notification', description: 'Incoming order notifications', sound: 'order', ...ring},
  {
    id: 'order-sound-2',
    name: 'Order notification 2',
    description: 'Incoming order notifications 2',
    sound: 'order_2',
    ...ring,
  },
  {
    id: 'order-sound-3',
    name: 'Order notification 3',
    description: 'Incoming order notifications 3',
    sound: 'order_3',
    ...ring,
  },
  {id: 'cancel', name: 'Cancel notification', description: 'Canceled order notification', sound: 'cancel', ...ring},
  {id: 'announcement', name: 'Annoncement notification'},
  {id: 'manualOpen', name: 'Manual Open notification', sound: 'manualopen'},
  {id: 'bgService', name: 'Background to run OMX in background'},
  {id: 'bgNotify', name: 'Notify user when user close app.'},
  {id: 'system', name: 'OMX system notification for settings'},
  {id: 'importantNotification', name: 'Important notification', sound: 'default', isImportant: true},
];

/**
 * Returns before the channels exist, since the rest of the start doesn't wait for them.
 */
export function createChannels() {
  for (const channel of channels) fireAndForget(notifications.createChannel(channel));
}
