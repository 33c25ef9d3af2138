import {useEffect} from 'react';

import {execPromise} from '@/base/execPromise';
import {facts} from '@/device/facts';
import {push} from '@/device/push';
import type {PushMessage} from '@/device/push/types';

import {incomingMessage} from './incomingMessage';
import {onIncomingNotification} from './incomingNotification';
import {onNotificationOpen} from './openNotification';

let isFollowingPresses = false;

const open = (message: PushMessage) => void execPromise(onNotificationOpen(message));

/** Presses on push notifications, for the life of the process. */
async function followPresses() {
  if (isFollowingPresses) return;
  isFollowingPresses = true;
  push.onOpened(async message => {
    // Android reports a press here and as the launch message too.
    if (facts.os === 'android') await execPromise(push.takeLaunchMessage());
    open(message);
  });
  const [launchMessage] = await execPromise(push.takeLaunchMessage());
  if (launchMessage) open(launchMessage);
}

/** Takes push messages while there is a screen. Shows nothing. */
export function Service() {
  useEffect(() => {
    void followPresses();
    return push.onMessage(message => void execPromise(onIncomingNotification(incomingMessage(message))));
  }, []);
  return null;
}
