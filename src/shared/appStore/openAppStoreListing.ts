import {RATE_APP_URL} from '@/base/constants/addresses';
import {settings} from '@/base/settings';
import {facts} from '@/device/facts';
import {isSunmi} from '@/shared/printing/printers/presence';
import {openOutside} from '@/ui/alertIfDeviceFails';

/** Opens this app's page in the app store. Some terminals have their own store. */
export async function openAppStoreListing(): Promise<void> {
  const {terminal} = settings.storePages;
  const hasOwnMarket = facts.os === 'android' && isSunmi() && terminal;
  await openOutside(hasOwnMarket ? `${terminal}/appDetail?packageName=${facts.appId}` : RATE_APP_URL);
}
