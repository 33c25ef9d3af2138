import {getCurrentRoute} from '@/base/navigate';
import {links} from '@/device/links';
import {getStore} from '@/store/current';

/** Opens the bank's app, where the user completes the application. Fails if the device can't open it. */
export const openBankApp = () => links.open(getStore().getState().config.value?.omxConfig.loanDeepLinkUrl ?? '');

/**
 * True if the user sees one of the last pages before the bank's app. When the user returns from the bank, only these
 * pages go to the home: an order or a chat above them must stay open.
 */
export const isFinalLoanPageInFront = () => ['colendingApproved', 'colendingTermandCond'].includes(getCurrentRoute());
