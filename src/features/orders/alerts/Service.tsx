import {useEffect} from 'react';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {push} from '@/device/push';
import type {PushMessage} from '@/device/push/types';

import {onIncomingNotification} from './incomingNotification';
import {onNotificationOpen} from './openNotification';
import {normalizeMessage} from './orderEvent';

/**
 * Ids of the notifications that the user has pressed. Phones may report a press twice: at once, and as the launch
 * message of the screen.
 */
const pressed = new Set<string>();

function open(message: PushMessage) {
  const {messageId = ''} = message;
  if (pressed.has(messageId)) return;
  if (messageId) pressed.add(messageId);
  fireAndForget(onNotificationOpen(message));
}

async function openLaunchMessage() {
  const [message] = await execPromise(push.takeLaunchMessage());
  if (message) open(message);
}

/** Handles push messages, and presses on them, while the app has a screen. Renders nothing. */
export function Service() {
  useEffect(() => {
    const stopPresses = push.onOpened(open);
    // On Android the app may run on without a screen. A press can then open a new screen long after the app's start.
    void openLaunchMessage();
    const stopMessages = push.onMessage(message => fireAndForget(onIncomingNotification(normalizeMessage(message))));
    return () => {
      stopPresses();
      stopMessages();
    };
  }, []);
  return null;
}
