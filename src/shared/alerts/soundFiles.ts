import {userLog} from '@/base/userLog';
import {loadSound} from '@/device/sound';
import type {SoundFile} from '@/device/sound/types';
import {getStore} from '@/store/current';
import type {RootState} from '@/store/types';

// `entry.ts` runs this module when the app starts. Safari only plays sounds that were loaded during a touch. If they
// loaded with the first order, this order would be silent until the next touch.

/** The sounds from which the user can choose for new orders. */
export const SoundType = {ORDER: 'ORDER', ORDER2: 'ORDER2', ORDER3: 'ORDER3'} as const;
export type SoundType = keyof typeof SoundType;

const load = (file: SoundFile, tag: string) =>
  loadSound(file, error => userLog.record(tag, error ? error.message : 'SUCCESS'));

export const newOrderSounds = {
  ORDER: load('order', 'createOrderSound'),
  ORDER2: load('order_2', 'createOrderSound2'),
  ORDER3: load('order_3', 'createOrderSound3'),
};
export const cancelOrderSound = load('cancel', 'cancelOrderSound');

/**
 * The alarm for a shop that was closed by force. Only plays if the server's configuration has switched off the sounds
 * for new orders, since these are the alarm otherwise.
 */
export const manualOpenSound = load('manualopen', 'manualOpen');

export const isSoundType = (value: string | null | undefined): value is SoundType =>
  value != null && Object.hasOwn(SoundType, value);

/** True if new orders make a sound at all. A missing configuration must not silence them. */
export const selectOrderSoundEnabled = ({config}: RootState) =>
  config.value?.dpqConfig.customOrderNotificationSoundEnabled !== false;

export const isOrderSoundEnabled = () => selectOrderSoundEnabled(getStore().getState());

/** Undefined if the sounds for new orders are switched off. */
export function getOrderSound() {
  if (!isOrderSoundEnabled()) return undefined;
  const chosen = getStore().getState().userSettings.value?.orderNotificationSound;
  return newOrderSounds[isSoundType(chosen) ? chosen : 'ORDER'];
}
