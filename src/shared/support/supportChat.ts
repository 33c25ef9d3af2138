import {CONTACT} from '@/base/constants/addresses';
import {navigate} from '@/base/navigate';
import {notBuilt} from '@/base/notBuilt';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {links} from '@/device/links';
import {PrinterFactory} from '@/shared/printing/printers/PrinterFactory';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {registerSupportDesk} from '@/ui/supportDesk';

/** What support gets to know before the conversation starts. */
export type SupportChat = {
  /** The business that it is about. */
  restaurant?: Business;
  order?: object;
  /** The reason, one of the platform's own names. */
  useCase?: string;
  /** More fields for the chat's first form, or their JSON text. */
  preChatData?: object | string;
};

/** Opens the chat with support, or the support desk's phone where the platform has no chat. */
export function startSalesforceChat(chat: SupportChat = {}) {
  if (getRemoteConfigValue('isSalesforceChat') || PrinterFactory.hasPrinter()) {
    navigate('salesforceChat', chat);
    return;
  }
  links.open(getStore().getState().config.value?.omxConfig?.contactUri ?? CONTACT.NUMBER).catch(() => {});
}

registerSupportDesk(startSalesforceChat);

/** Makes an open chat window small, so that a page can be seen. */
export const minimizeSupportChat = (): Promise<void> => notBuilt('minimizeSupportChat');

/** Opens a conversation of the in-app chat, or a new one. */
export const startNewSalesforceChat = (_conversationId?: string): Promise<void> => notBuilt('startNewSalesforceChat');

/** The chat service's own module. */
export const messagingInAppChat = {
  /** Lets the service push its messages to this device. */
  registerToken: (_token: string): Promise<unknown> => notBuilt('messagingInAppChat.registerToken'),
};
