/*
 * Opens the app's store page outside the app, choosing between a terminal's own store and the
 * general rating address.
 */
import {RATE_APP_URL} from '@/base/constants/addresses';
import {settings} from '@/base/settings';
import {facts} from '@/device/facts';
import {isSunmi} from '@/shared/printing/printers/presence';
import {openOutside} from '@/ui/alertIfDeviceFails';

/** Some terminals have their own app store. */
export async function openAppStoreListing(): Promise<void> {
  const {terminal: terminalStore} = settings.storePages;
  // Without a configured terminal store, even such a terminal gets RATE_APP_URL.
  const usesTerminalStore = facts.os === 'android' && isSunmi() && terminalStore;
  await openOutside(usesTerminalStore ? `${terminalStore}/appDetail?packageName=${facts.appId}` : RATE_APP_URL);
}
