import {links} from '@/device/links';

import {ROAMLY_APP_URL} from './constants/addresses';
import {execPromise} from './execPromise';

/** Opens a link in the customers' delivery app, or the app's page in the app store if it isn't installed. */
export async function openDeliveryApp(url: string) {
  const [, failure] = await execPromise(links.open(url));
  if (failure) await execPromise(links.open(ROAMLY_APP_URL));
}
