import {customTrackEvent} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {backgroundTimer} from '@/device/backgroundTimer';
import {loadSound} from '@/device/sound';
import type {SoundFile} from '@/device/sound/types';
import {note, type OrderIds, ringingOrders} from '@/shared/orders/knownOrders';
import {getStore} from '@/store/current';
import type {RootState} from '@/store/types';

import {recordSoundStatus} from './soundStatus';

/** What the user can choose for new orders. */
export const SoundType = {ORDER: 'ORDER', ORDER2: 'ORDER2', ORDER3: 'ORDER3'} as const;
export type SoundType = keyof typeof SoundType;

const load = (file: SoundFile, tag: string) =>
  loadSound(file, error => userLog.record(tag, error ? error.message : 'SUCCESS'));

const createOrderSounds = {
  ORDER: load('order', 'createOrderSound'),
  ORDER2: load('order_2', 'createOrderSound2'),
  ORDER3: load('order_3', 'createOrderSound3'),
};
const cancelOrderSound = load('cancel', 'cancelOrderSound');

/** For a shop that was closed by force, where the server configuration allows no chosen sounds. */
export const manualOpenSound = load('manualopen', 'manualOpen');

export const isSoundType = (value: string | null | undefined): value is SoundType =>
  value != null && Object.hasOwn(SoundType, value);

/** Only a clear "no" of the server silences: a configuration that is missing or lacks the word must not. */
export const selectCustomSoundEnabled = ({config}: RootState) =>
  config.value?.dpqConfig.customOrderNotificationSoundEnabled !== false;

export const isCustomSoundEnabled = () => selectCustomSoundEnabled(getStore().getState());

/** The sound for new orders, if they may ring. While the user's settings are missing it is the first. */
function orderSoundUsed() {
  if (!isCustomSoundEnabled()) return undefined;
  const chosen = getStore().getState().userSettings.value?.orderNotificationSound;
  return createOrderSounds[isSoundType(chosen) ? chosen : 'ORDER'];
}

function report(name: string, value: 'PLAYING' | 'STOPPED') {
  userLog.record(name, value);
  customTrackEvent({ec: name, ea: 'playingSound', ev: value});
  recordSoundStatus(name, 'playingSound');
}

export const isRinging = () => ringingOrders().length > 0;

let isSilenced = false;

/** The sound has begun in this very moment. Orders that come together share it: started for each, it would stutter. */
let isBeginning = false;

/** For as long as somebody sees to an order. The others still wait: `ringOn` goes on with them. */
export function silenceCreateOrderSound() {
  isSilenced = true;
  isBeginning = false;
  for (const sound of Object.values(createOrderSounds)) sound.stop();
  report('stopCreateOrderSound', 'STOPPED');
}

/** Nobody needs to come for this one. What sounds goes on while others wait. */
export function dontRingFor(orderId: number) {
  const order = ringingOrders().find(ringing => ringing.orderId === orderId);
  if (!order) return;
  note(order, {isRinging: false});
  if (!isRinging()) silenceCreateOrderSound();
}

export function ringOn() {
  if (isSilenced && isRinging()) playCreateOrderSound();
}

export function stopCreateOrderSound() {
  for (const order of ringingOrders()) note(order, {isRinging: false});
  silenceCreateOrderSound();
}

export function stopCancelOrderSound() {
  cancelOrderSound.stop();
  report('stopCancelOrderSound', 'STOPPED');
}

export function stopAllSound() {
  stopCreateOrderSound();
  stopCancelOrderSound();
}

/** Rings once, or with -1 until somebody comes for the order. */
type Ring = {numberOfloop?: 0} | {numberOfloop: -1 | 0; order: OrderIds};

export function playCreateOrderSound(ring: Ring = {}) {
  const wasRinging = isRinging();
  if (ring.numberOfloop === -1) note(ring.order, {isRinging: true});
  if (isBeginning && wasRinging === isRinging()) return;
  silenceCreateOrderSound();
  stopCancelOrderSound();
  isSilenced = false;
  isBeginning = true;
  backgroundTimer.setTimeout(() => (isBeginning = false), 0);
  // What rings once must not end the ringing for an order that still waits.
  orderSoundUsed()?.play(isRinging());
  report('playingCreateOrderSound', 'PLAYING');
}

/** The alarm for a shop that was closed by force sounds once. An endless ringing is for an order that waits. */
export function stopForcedCloseSound() {
  if (!isCustomSoundEnabled()) manualOpenSound.stop();
  else if (!isRinging()) stopCreateOrderSound();
}

/** Takes the place of the new-order sound, unless another new order still needs that one. */
export function playCancelOrderSound({isOrderWaiting = false} = {}) {
  if (!isOrderWaiting) stopCreateOrderSound();
  stopCancelOrderSound();
  cancelOrderSound.play(false);
  report('playCancelOrderSound', 'PLAYING');
}
