import {links} from '@/device/links';

import {ROAMLY_APP_URL} from './constants/addresses';
import {execPromise} from './execPromise';

/** Opens a place in the customers' app, or the store's page of the app where it isn't installed. */
export async function openDeliveryApp(url: string) {
  const [, failure] = await execPromise(links.open(url));
  if (failure) await execPromise(links.open(ROAMLY_APP_URL));
}
