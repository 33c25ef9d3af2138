import {getCurrentRoute} from '@/base/navigate';
import {links} from '@/device/links';
import {getStore} from '@/store/current';

/** Opens the bank's app, where the user completes the application. Fails if the device can't open it. */
export const openBankApp = () => links.open(getStore().getState().config.value?.omxConfig.loanDeepLinkUrl ?? '');

/**
 * True if one of the last pages before the bank's app is in front. Only then does the app go to the home when the user
 * returns: an order or a chat above these pages must stay open.
 */
export const isFinalLoanPage = () => ['colendingApproved', 'colendingTermandCond'].includes(getCurrentRoute());
