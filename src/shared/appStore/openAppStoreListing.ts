import {RATE_APP_URL} from '@/base/constants/addresses';
import {settings} from '@/base/settings';
import {facts} from '@/device/facts';
import {links} from '@/device/links';
import {isSunmi} from '@/shared/printing/printers/presence';

/** Opens this app's page in the store that the device has. */
export function openAppStoreListing(): Promise<void> {
  const {terminal} = settings.storePages;
  const hasOwnMarket = facts.os === 'android' && isSunmi() && terminal;
  return links.open(hasOwnMarket ? `${terminal}/appDetail?packageName=${facts.appId}` : RATE_APP_URL);
}
