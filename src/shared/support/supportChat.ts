import {CONTACT} from '@/base/constants/addresses';
import {navigate} from '@/base/navigate';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {supportChats} from '@/device/supportChat';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {PrinterFactory} from '@/shared/printing/printers/PrinterFactory';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {openOutside} from '@/ui/alertIfDeviceFails';
import {registerSupportDesk} from '@/ui/supportDesk';

/** Topics of the support chat, as the platform names them. */
export type UseCaseLiveChat =
  | 'APPEAL'
  | 'CANCEL_ORDER'
  | 'CLOSE_SHOP_GP_ACTIVE_HAS_DEBT'
  | 'CLOSE_SHOP_GP_ACTIVE_HAS_NO_DEBT'
  | 'CLOSE_SHOP_GP_NOT_ACTIVE_HAS_DEBT'
  | 'CLOSE_SHOP_GP_NOT_ACTIVE_HAS_NO_DEBT'
  | 'COMPLAIN,COMPLAIN_RIDER'
  | 'EMPTY_RESTAURANT_BOUND'
  | 'GENERAL_INQUIRY'
  | 'HELP_ORDER'
  | 'MERCHANT_REPORT'
  | 'REQUEST_TO_CHANGE_MERCHANT_CATEGORY';

/** An order, with the fields that the caller has. */
export type ChatOrder = Partial<OrderDetail>;

/** Sent to support when the chat opens. */
export type SupportChat = {
  restaurant?: Business;
  order?: ChatOrder;
  /** `GENERAL_INQUIRY` by default. */
  useCase?: UseCaseLiveChat;
  /** More data, as an object or as JSON. */
  preChatData?: object | string;
  /** Called if the user leaves the first form without starting the chat. */
  onLeave?: () => void;
};

/** Opens the chat with support, or its phone number if the chat is off. Terminals can't call, so they always chat. */
export function startSalesforceChat(chat: SupportChat = {}) {
  if (getRemoteConfigValue('isSalesforceChat') || PrinterFactory.hasPrinter()) {
    navigate('salesforceChat', chat);
    return;
  }
  void openOutside(getStore().getState().config.value?.omxConfig?.contactUri ?? CONTACT.NUMBER);
}

registerSupportDesk(startSalesforceChat);

/** Minimizes an open live chat (the older of the two chats), so that it covers no page. */
export const minimizeSupportChat = async (): Promise<unknown> => supportChats.liveAgent?.minimize();
