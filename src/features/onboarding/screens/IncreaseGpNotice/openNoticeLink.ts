import {execPromise} from '@/base/execPromise';
import {failIfPageChanges} from '@/base/failIfPageChanges';
import {navigate} from '@/base/navigate';
import {links} from '@/device/links';
import type {GpNotice} from '@/shared/gp-notices/noticePopup';
import {getCloseShopChatUseCase} from '@/shared/support/startCloseShopChat';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {actionsChain} from '@/store/operations/chain';
import {required} from '@/store/serverAnswer';

const SUPPORT_CHAT = 'dpq://salesforceChat';

/** Opens the chat for shops that leave the platform. Support has to know the shop's debts and contract. */
async function openSupportChat({businessIds}: GpNotice) {
  const {dispatch, getState} = getStore();
  const listedShop = businessSelectors
    .allBusinessList(getState())
    .find(({businessInformation}) => businessIds?.includes(businessInformation.id));
  if (!listedShop) return;
  const {id} = listedShop.businessInformation;
  const loadShop = actionsChain.getBusinessDataById(id, listedShop.namespace?.id ?? '');
  // If another page is in front by then, such as a new order, the chat doesn't open.
  const shop = required(await failIfPageChanges(() => dispatch(loadShop)));
  const hasDebt = (shop.gpSummary?.outstandingBalance ?? 0) > 0;
  const hasActiveContract = shop.billingInfo?.active === true;
  startSalesforceChat({restaurant: shop, useCase: getCloseShopChatUseCase(hasDebt, hasActiveContract)});
}

export async function openNoticeLink(url: string, notice: GpNotice) {
  if (url.startsWith(SUPPORT_CHAT)) return openSupportChat(notice);
  const [canOpen] = await execPromise(links.canOpen(url));
  if (canOpen) {
    const [, failure] = await execPromise(links.open(url));
    if (!failure) return;
  }
  navigate('webview', {url});
}
