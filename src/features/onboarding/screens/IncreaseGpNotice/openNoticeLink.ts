import {execPromise} from '@/base/execPromise';
import {failIfPageChanges} from '@/base/failIfPageChanges';
import {navigate} from '@/base/navigate';
import {links} from '@/device/links';
import type {NoticePopup} from '@/shared/gp-notices/noticePopup';
import {getCloseShopChatUseCase} from '@/shared/support/startCloseShopChat';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {actionsChain} from '@/store/operations/chain';
import {required} from '@/store/serverAnswer';

const SUPPORT = 'dpq://salesforceChat';

/** Support needs to know first what the shop owes, and whether it still is in the programme. */
async function askSupport({businessIds}: NoticePopup) {
  const {dispatch, getState} = getStore();
  const shop = businessSelectors
    .allBusinessList(getState())
    .find(({businessInformation}) => businessIds?.includes(businessInformation.id));
  if (!shop) return;
  const {id} = shop.businessInformation;
  const asked = actionsChain.getBusinessDataById(id, shop.namespace?.id ?? '');
  const restaurant = required(await failIfPageChanges(() => dispatch(asked)));
  const hasDebt = (restaurant.gpSummary?.outstandingBalance ?? 0) > 0;
  startSalesforceChat({restaurant, useCase: getCloseShopChatUseCase(hasDebt, restaurant.billingInfo?.active === true)});
}

/** Follows a link in a notice's text. */
export async function openNoticeLink(url: string, notice: NoticePopup) {
  if (url.startsWith(SUPPORT)) return askSupport(notice);
  const [canOpen] = await execPromise(links.canOpen(url));
  const [, failure] = canOpen ? await execPromise(links.open(url)) : [];
  if (!canOpen || failure) navigate('webview', {url});
}
