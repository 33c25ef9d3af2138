import {execPromise} from '@/base/execPromise';
import {analytics} from '@/device/analytics';
import {socialEvents} from '@/device/socialEvents';

/** Switches tracking by analytics and social media services on or off. */
export async function setTrackingEnabled(isOn: boolean): Promise<void> {
  await execPromise(analytics.setEnabled(isOn));
  socialEvents.setAutoLog(isOn);
}
