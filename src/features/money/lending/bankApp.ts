import {getCurrentRoute} from '@/base/navigate';
import {links} from '@/device/links';
import {getStore} from '@/store/current';

/** The application goes on in the bank's own app. Fails where that can't be opened. */
export const openBankApp = () => links.open(getStore().getState().config.value?.omxConfig.loanDeepLinkUrl ?? '');

/**
 * Whether one of the last pages before the bank is in front. Only then whoever comes back to the app is led home: an
 * order or a chat that lies over them stays.
 */
export const isFinalLoanPage = () => ['colendingApproved', 'colendingTermandCond'].includes(getCurrentRoute());
