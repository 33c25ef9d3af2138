import {fireAndForget} from '@/base/fireAndForget';
import {customTrackEvent} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {backgroundTimer} from '@/device/backgroundTimer';
import type {TimerId} from '@/device/backgroundTimer/types';
import {loadSound} from '@/device/sound';
import type {SoundFile} from '@/device/sound/types';
import {saveAttendedOrder} from '@/shared/orders/attendedOrders';
import {type KnownOrder, knownOrder, note, type OrderIds, ringingOrders} from '@/shared/orders/knownOrders';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {getStore} from '@/store/current';
import type {RootState} from '@/store/types';

import {recordDeviceVolume} from './soundStatus';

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
  recordDeviceVolume(name, 'playingSound');
}

// An order rings on until this device has shown its page, staff have dealt with it, or it is over. It needs no look of its own
// when two things are known: it is accepted, by whomever, and staff were here while it rang. On a device with a printer, where
// the tickets tell what to cook, any press on an order or on a tab of their lists says that they are here, and any page of one;
// elsewhere only that they come back to the app. What nobody knows to be accepted rings on.
// Whatever staff look at pauses the ringing: until they leave it, and for 30 seconds at most. One that rings once is done, too,
// when its 20 seconds have been heard in full. Nothing here goes by the device's clock, which may be put right meanwhile.

const LONGEST_PAUSE = 30_000;

/** Milliseconds. What sounds once is that long, also when the system plays it for a message. */
export const ROUND = 20_000;

/** Ends the pause, or the round that sounds. */
let timer: TimerId = 0;

/** Since when it sounds, if it does. */
let begunAt: number | undefined;

/** Milliseconds of the round that were heard before a pause. */
let heard = 0;

/** The sound has begun in this very moment. Orders that come together share it: started for each, it would stutter. */
let isBeginning = false;

function runIn(milliseconds: number, run: () => void) {
  backgroundTimer.clearTimeout(timer);
  timer = backgroundTimer.setTimeout(run, milliseconds);
}

const isRinging = () => ringingOrders().length > 0;
const isRingingOn = () => ringingOrders().some(({ringing}) => ringing === 'on');

function stopCreateOrderSound() {
  backgroundTimer.clearTimeout(timer);
  if (begunAt !== undefined) heard += performance.now() - begunAt;
  if (!isRinging()) heard = 0;
  begunAt = undefined;
  isBeginning = false;
  for (const sound of Object.values(createOrderSounds)) sound.stop();
  report('stopCreateOrderSound', 'STOPPED');
}

function start() {
  stopCreateOrderSound();
  stopCancelOrderSound();
  begunAt = performance.now();
  const isRepeating = isRingingOn();
  const endsAlone = !isRepeating && heard === 0;
  runIn(Math.max(0, ROUND - heard), () => endRound(endsAlone));
  orderSoundUsed()?.play(isRepeating);
  report('playingCreateOrderSound', 'PLAYING');
}

/** What guests have added waits for its own acceptance. */
const isAcceptedAndHeard = ({isAccepted, isAttended, addedItems}: KnownOrder) =>
  Boolean(isAccepted && isAttended && !addedItems);

/** It was heard in full, or the time to accept it is over: no event may tell so. */
const isLastRound = (order: KnownOrder) => {
  const {ringing, addedItems, acceptBefore = Number.POSITIVE_INFINITY} = order;
  return ringing === 'once' || (!addedItems && performance.now() > acceptBefore) || isAcceptedAndHeard(order);
};

/** `endsAlone`: the sound plays once, from its start. A telephone call may keep it back until later. */
function endRound(endsAlone = false) {
  begunAt = performance.now();
  heard = 0;
  for (const order of ringingOrders()) if (isLastRound(order)) note(order, {ringing: false});
  if (isRinging()) runIn(ROUND, endRound);
  else if (endsAlone) begunAt = undefined;
  else stopCreateOrderSound();
}

/** Something else is seen or heard. The ringing goes on after that. */
export function pauseRinging(longest = LONGEST_PAUSE) {
  stopCreateOrderSound();
  runIn(longest, resumeRinging);
}

/** Somebody has come for these. What sounds goes on while others wait. */
function endRinging(orders: readonly KnownOrder[]) {
  for (const order of orders) note(order, {ringing: false});
  if (orders.length > 0) stopUnlessRinging();
}

const endSeenTo = () => endRinging(ringingOrders().filter(isAcceptedAndHeard));

/** Staff are here, and hear what rings. */
function noteStaff() {
  for (const order of ringingOrders()) if (!order.isAttended) note(order, {isAttended: true});
  endSeenTo();
}

/** Somebody has accepted it: staff, a device or the server. */
export function noteAccepted(order: OrderIds) {
  if (!knownOrder(order.orderId).isAccepted) note(order, {isAccepted: true});
  endSeenTo();
}

/** Staff press something of an order, or look at some. Where there is no printer, they may not know of the others. */
export function acknowledgeRingingOrders() {
  if (hasPrinter()) noteStaff();
}

/** Staff look at something, and need no ringing meanwhile. */
export function pauseForStaff() {
  acknowledgeRingingOrders();
  pauseRinging();
}

let returnedAt = Number.NEGATIVE_INFINITY;

/** Staff have come back to the app within the pause that this has made. */
export const areStaffBack = () => performance.now() - returnedAt < LONGEST_PAUSE;

export function returnToStaff() {
  returnedAt = performance.now();
  noteStaff();
  stopAllSound();
}

export function resumeRinging() {
  if (begunAt === undefined && isRinging()) start();
}

/** Somebody has come for this one, be it before its alert. */
export function dontRingFor(orderId: number) {
  const {businessId, ringing} = knownOrder(orderId);
  if (businessId) note({businessId, orderId}, {ringing: false});
  else fireAndForget(saveAttendedOrder(orderId));
  if (ringing) stopUnlessRinging();
}

export function stopCancelOrderSound() {
  cancelOrderSound.stop();
  report('stopCancelOrderSound', 'STOPPED');
}

/** What rings goes on after the pause. */
export function stopAllSound(pause?: number) {
  pauseRinging(pause);
  stopCancelOrderSound();
}

/** What guests have added may need it longer than their order does, and the other way round. */
export function noteRinging(order: OrderIds, ringsOn: boolean) {
  const {addedItems, ringing} = knownOrder(order.orderId);
  note(order, {ringing: ringsOn || (addedItems && ringing === 'on') ? 'on' : 'once'});
}

/** Rings once, or with -1 until somebody comes for the order. */
type Ring = {numberOfloop?: 0} | {numberOfloop: -1 | 0; order: OrderIds};

export function playCreateOrderSound(ring: Ring = {}) {
  const wasRingingOn = isRingingOn();
  if ('order' in ring) noteRinging(ring.order, ring.numberOfloop === -1);
  if (isBeginning && wasRingingOn === isRingingOn()) return;
  // It is heard in full.
  begunAt = undefined;
  heard = 0;
  start();
  isBeginning = true;
  backgroundTimer.setTimeout(() => (isBeginning = false), 0);
}

/** For a sound that no order needs any more. */
function stopUnlessRinging() {
  if (!isRinging()) stopCreateOrderSound();
}

/** The alarm for a shop that was closed by force sounds once. */
export function stopForcedCloseSound() {
  if (isCustomSoundEnabled()) stopUnlessRinging();
  else manualOpenSound.stop();
}

/** Takes the place of the new-order sound, unless a new order still needs that one. */
export function playCancelOrderSound() {
  stopUnlessRinging();
  stopCancelOrderSound();
  cancelOrderSound.play(false);
  report('playCancelOrderSound', 'PLAYING');
}
