import {execPromise} from '@/base/execPromise';
import {analytics} from '@/device/analytics';
import {socialEvents} from '@/device/socialEvents';

/** Lets the outside services watch how the app is used, or forbids it: the user's answer to the behaviour consent. */
export async function setTrackingEnabled(isOn: boolean): Promise<void> {
  await execPromise(analytics.setCollection(isOn));
  socialEvents.setAutoLog(isOn);
}
