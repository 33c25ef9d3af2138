import {TUNG_NGERN_APP_URL, TUNG_NGERN_HOME_DEEPLINK} from '@/base/constants/addresses';
import {userLog} from '@/base/userLog';
import {links} from '@/device/links';

/** Opens the wallet app in which the shop accepts the payment, or the app's page in the store. */
export async function onOpenTungNgern(): Promise<void> {
  try {
    const isInstalled = await links.canOpen(TUNG_NGERN_HOME_DEEPLINK);
    await links.open(isInstalled ? TUNG_NGERN_HOME_DEEPLINK : TUNG_NGERN_APP_URL);
  } catch (error) {
    userLog.record('GovernmentCampaign', `Failed to open TungNgern with error: ${error}`);
  }
}
