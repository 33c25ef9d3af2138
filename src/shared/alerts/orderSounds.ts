import {fireAndForget} from '@/base/fireAndForget';
import {customTrackEvent} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {backgroundTimer} from '@/device/backgroundTimer';
import type {TimerId} from '@/device/backgroundTimer/types';
import {type KnownOrder, knownOrder, note, type OrderIds, ringingOrders} from '@/shared/orders/knownOrders';
import {saveSilencedOrder} from '@/shared/orders/silencedOrders';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';

import {cancelOrderSound, getOrderSound, isOrderSoundEnabled, manualOpenSound, newOrderSounds} from './soundFiles';
import {recordSoundStatus} from './soundStatus';

function report(name: string, value: 'PLAYING' | 'STOPPED') {
  userLog.record(name, value);
  customTrackEvent({ec: name, ea: 'playingSound', ev: value});
  recordSoundStatus(name, 'playingSound');
}

// An order stops ringing in any of these cases:
// - Staff open the order's page on this device.
// - Staff handle the order on another device, or the order is cancelled.
// - The order is accepted, and staff were at this device while it rang. A return to the app proves this. On a device
//   with a printer, a press on any order or list does, too, since the tickets tell staff of the other orders.
// - The order rings only once, and its 20 seconds were heard in full.
// - The time to accept the order is over.
// While staff look at an order, the ringing pauses, but for 30 seconds at most. All times are by `performance.now()`,
// since the device's clock may be changed meanwhile.

const isAnyRinging = () => ringingOrders().length > 0;

/** True if an order rings until staff come. Without such an order, the sound plays only once. */
const mustRepeat = () => ringingOrders().some(({ringing}) => ringing === 'on');

/** False while staff still have to accept an addition. */
const isAcceptedAndHeard = ({isAccepted, isAttended, addedItems}: KnownOrder) =>
  Boolean(isAccepted && isAttended && !addedItems);

function isLastRound(order: KnownOrder): boolean {
  const {ringing, addedItems, acceptBefore} = order;
  if (ringing === 'once' || isAcceptedAndHeard(order)) return true;
  // No event says that the time to accept the order is over. For an addition there is no such limit.
  const isTooLate = acceptBefore !== undefined && performance.now() > acceptBefore;
  return isTooLate && !addedItems;
}

const MAX_PAUSE_MS = 30_000;

/** Also the length of the sound that the system plays for a push message. */
export const ORDER_SOUND_MS = 20_000;

/**
 * The sound for new orders:
 * - "silent": doesn't play, or is paused.
 * - "starting": has started in this very moment. Orders that arrive together share it, or it would stutter.
 * - "playing": has started earlier.
 */
let soundState: 'silent' | 'starting' | 'playing' = 'silent';

/** When the present round of the sound began, or went on after a pause. A round is 20 seconds of sound. */
let playingSince = 0;

/** Milliseconds of the present round. */
let heardBeforePause = 0;

/** Ends the round if the sound is playing, and the pause if it isn't. */
let timer: TimerId = 0;

function startTimer(milliseconds: number, run: () => void) {
  backgroundTimer.clearTimeout(timer);
  timer = backgroundTimer.setTimeout(run, milliseconds);
}

/** Only stops the sound, without noting how much of it was heard. */
function silenceNewOrders() {
  backgroundTimer.clearTimeout(timer);
  soundState = 'silent';
  for (const sound of Object.values(newOrderSounds)) sound.stop();
  report('stopCreateOrderSound', 'STOPPED');
}

/** Stops the sound for new orders. `resumeRinging` plays the rest of the round. */
function stopCreateOrderSound() {
  if (soundState !== 'silent') heardBeforePause += performance.now() - playingSince;
  if (!isAnyRinging()) heardBeforePause = 0;
  silenceNewOrders();
}

/** Plays the sound until 20 seconds are heard, and then ends the round. `alreadyHeard`: milliseconds before a pause. */
function startRound(alreadyHeard: number) {
  silenceNewOrders();
  stopCancelOrderSound();
  heardBeforePause = alreadyHeard;
  playingSince = performance.now();
  soundState = 'playing';
  const isRepeating = mustRepeat();
  // The sound starts from its beginning. After a pause, it has to be stopped when 20 seconds are heard in total.
  const endsByItself = !isRepeating && alreadyHeard === 0;
  startTimer(Math.max(0, ORDER_SOUND_MS - alreadyHeard), () => endRound(endsByItself));
  getOrderSound()?.play(isRepeating);
  report('playingCreateOrderSound', 'PLAYING');
}

/**
 * The next round begins if orders still ring. `endsByItself`: true for a sound that plays only once, from its start.
 * Don't stop such a sound here: if a phone call has delayed it, it is still playing.
 */
function endRound(endsByItself: boolean) {
  playingSince = performance.now();
  heardBeforePause = 0;
  for (const order of ringingOrders()) if (isLastRound(order)) note(order, {ringing: false});
  // For orders that still ring, the sound repeats by itself.
  if (isAnyRinging()) startTimer(ORDER_SOUND_MS, () => endRound(false));
  else if (endsByItself) soundState = 'silent';
  else stopCreateOrderSound();
}

/** Stops the sound of new orders. It goes on after `maxMs`, or at `resumeRinging`. */
export function pauseRinging(maxMs = MAX_PAUSE_MS) {
  stopCreateOrderSound();
  startTimer(maxMs, resumeRinging);
}

function stopUnlessRinging() {
  if (!isAnyRinging()) stopCreateOrderSound();
}

/** Ends the ringing of these orders. The sound goes on if other orders still ring. */
function endRinging(orders: readonly KnownOrder[]) {
  for (const order of orders) note(order, {ringing: false});
  if (orders.length > 0) stopUnlessRinging();
}

const endAcceptedAndHeard = () => endRinging(ringingOrders().filter(isAcceptedAndHeard));

function noteStaffPresence() {
  for (const order of ringingOrders()) if (!order.isAttended) note(order, {isAttended: true});
  endAcceptedAndHeard();
}

export function noteAccepted(order: OrderIds) {
  if (!knownOrder(order.orderId).isAccepted) note(order, {isAccepted: true});
  endAcceptedAndHeard();
}

/**
 * Call this when staff use an order or the order lists. Does nothing on devices without a printer: staff there may not
 * know of the other orders that ring.
 */
export function acknowledgeRingingOrders() {
  if (hasPrinter()) noteStaffPresence();
}

/** Pauses the ringing while staff look at an order. */
export function pauseForStaff() {
  acknowledgeRingingOrders();
  pauseRinging();
}

let returnedAt = Number.NEGATIVE_INFINITY;

/** True for 30 seconds after staff have returned to the app. */
export const areStaffBack = () => performance.now() - returnedAt < MAX_PAUSE_MS;

export function noteStaffReturn() {
  returnedAt = performance.now();
  noteStaffPresence();
  stopAllSound();
}

export function resumeRinging() {
  if (soundState === 'silent' && isAnyRinging()) startRound(heardBeforePause);
}

/** Ends the ringing of one order. If this device doesn't know the order yet, keeps it from ringing later. */
export function dontRingFor(orderId: number) {
  const {businessId, ringing} = knownOrder(orderId);
  if (businessId) note({businessId, orderId}, {ringing: false});
  else fireAndForget(saveSilencedOrder(orderId));
  if (ringing) stopUnlessRinging();
}

export function stopCancelOrderSound() {
  cancelOrderSound.stop();
  report('stopCancelOrderSound', 'STOPPED');
}

/** Stops the sounds for orders. Orders that still ring are heard again after `pauseMs`, by default 30 seconds. */
export function stopAllSound(pauseMs?: number) {
  pauseRinging(pauseMs);
  stopCancelOrderSound();
}

export function noteRinging(order: OrderIds, untilStaffCome: boolean) {
  const {addedItems, ringing} = knownOrder(order.orderId);
  // An order and its addition share `ringing`. If one of them rings until staff come, the other must not change that to
  // a single ring.
  const keepsRinging = addedItems !== undefined && ringing === 'on';
  note(order, {ringing: untilStaffCome || keepsRinging ? 'on' : 'once'});
}

/** `numberOfloop`: -1 rings until staff come to the order, 0 rings once. */
type Ring = {numberOfloop?: 0; order?: undefined} | {numberOfloop: -1 | 0; order: OrderIds};

/** Plays the sound for new orders. */
export function playCreateOrderSound({numberOfloop, order}: Ring = {}) {
  const wasRepeating = mustRepeat();
  if (order) noteRinging(order, numberOfloop === -1);
  if (soundState === 'starting' && wasRepeating === mustRepeat()) return;
  startRound(0);
  // For the rest of this turn of the event loop.
  soundState = 'starting';
  backgroundTimer.setTimeout(() => {
    if (soundState === 'starting') soundState = 'playing';
  }, 0);
}

/**
 * Stops the alarm for a shop that was closed by force. If the alarm is the sound for new orders, it goes on while
 * orders ring.
 */
export function stopForcedCloseSound() {
  if (isOrderSoundEnabled()) stopUnlessRinging();
  else manualOpenSound.stop();
}

/** The sound for new orders goes on if orders still ring. */
export function playCancelOrderSound() {
  stopUnlessRinging();
  stopCancelOrderSound();
  cancelOrderSound.play(false);
  report('playCancelOrderSound', 'PLAYING');
}
