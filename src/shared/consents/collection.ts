import {execPromise} from '@/base/execPromise';
import {analytics} from '@/device/analytics';
import {socialEvents} from '@/device/socialEvents';

/** Lets analytics and social media services track the user, or not. */
export async function setTrackingEnabled(isOn: boolean): Promise<void> {
  await execPromise(analytics.setCollection(isOn));
  socialEvents.setAutoLog(isOn);
}
