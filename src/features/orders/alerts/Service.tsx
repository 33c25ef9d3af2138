import {useEffect} from 'react';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {push} from '@/device/push';
import type {PushMessage} from '@/device/push/types';

import {onIncomingNotification} from './incomingNotification';
import {onNotificationOpen} from './openNotification';
import {normalizeMessage} from './orderEvent';

/** Phones tell a press twice: as it happens, and as what has started the screen, which may be asked for much later. */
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

/** Takes push messages and the presses on them while there is a screen. Shows nothing. */
export function Service() {
  useEffect(() => {
    const stopPresses = push.onOpened(open);
    // Android's background service outlives the screen: a press may start a new one long after the app's start.
    void openLaunchMessage();
    const stopMessages = push.onMessage(message => fireAndForget(onIncomingNotification(normalizeMessage(message))));
    return () => {
      stopPresses();
      stopMessages();
    };
  }, []);
  return null;
}
