import {useEffect} from 'react';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {push} from '@/device/push';
import type {PushMessage} from '@/device/push/types';

import {onIncomingNotification} from './incomingNotification';
import {onNotificationOpen} from './openNotification';
import {normalizeMessage} from './orderEvent';

/**
 * Ids of the notifications that the user has pressed. If a press opens the app's screen, the phone may report it twice:
 * as a press, and as the message that has launched the screen.
 */
const pressedIds = new Set<string>();

function openOnce(message: PushMessage) {
  const {messageId = ''} = message;
  if (pressedIds.has(messageId)) return;
  if (messageId) pressedIds.add(messageId);
  fireAndForget(onNotificationOpen(message));
}

async function openLaunchMessage() {
  const [message] = await execPromise(push.takeLaunchMessage());
  if (message) openOnce(message);
}

/** Handles push messages, and presses on them, while the app has a screen. Renders nothing. */
export function Service() {
  useEffect(() => {
    const stopPresses = push.onOpened(openOnce);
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
