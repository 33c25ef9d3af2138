import {TUNG_NGERN_APP_URL, TUNG_NGERN_HOME_DEEPLINK} from '@/base/constants/addresses';
import {execPromise} from '@/base/execPromise';
import {links} from '@/device/links';
import {openOutside} from '@/ui/alertIfDeviceFails';

/** Opens the wallet app in which the shop accepts the payment, or the app's page in the store. */
export async function onOpenTungNgern(): Promise<void> {
  const [isInstalled] = await execPromise(links.canOpen(TUNG_NGERN_HOME_DEEPLINK));
  await openOutside(isInstalled ? TUNG_NGERN_HOME_DEEPLINK : TUNG_NGERN_APP_URL);
}
