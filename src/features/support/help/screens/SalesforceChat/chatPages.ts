import {buildUrlWithParams} from '@/base/url';
import {isPlatformPage, isSameWebPage} from '@/config/platformPages';
import {currentLocale} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';

import {selectChatSettings} from '../../chatSettings';

/** True for pages of the support service. Only they get data about the user, shop and order. */
export function isChatPage(address: string, state: RootState): boolean {
  const {preChatUrl, postChatUrl} = selectChatSettings(state);
  const origins = [preChatUrl, postChatUrl].filter(url => URL.canParse(url)).map(url => new URL(url).origin);
  return isPlatformPage(address, origins);
}

/** Only pages of the support service can be requested. All other addresses open a new form. */
export function useChatUrl(requestedUrl: string, newChatId: string): string {
  const {preChatUrl, postChatUrl} = useAppSelector(selectChatSettings);
  const isSupportPage = [preChatUrl, postChatUrl].some(page => isSameWebPage(page, requestedUrl));
  return isSupportPage ? requestedUrl : buildUrlWithParams(preChatUrl, {customChatId: newChatId}, currentLocale());
}
