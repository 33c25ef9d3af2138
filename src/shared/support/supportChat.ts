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

/** Why somebody writes to support, in the platform's own words. */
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

/** Lists and screens know more or less of an order. */
export type ChatOrder = Partial<OrderDetail>;

/** What support gets to know before the conversation starts. */
export type SupportChat = {
  /** The business that it is about. */
  restaurant?: Business;
  order?: ChatOrder;
  /** A general question when absent. */
  useCase?: UseCaseLiveChat;
  /** More fields for the chat's first form, or their JSON text. */
  preChatData?: object | string;
  /** Called when somebody comes back from the chat's first form. */
  onLeave?: () => void;
};

/** Opens the chat with support, or the support desk's phone where the platform has no chat. */
export function startSalesforceChat(chat: SupportChat = {}) {
  if (getRemoteConfigValue('isSalesforceChat') || PrinterFactory.hasPrinter()) {
    navigate('salesforceChat', chat);
    return;
  }
  void openOutside(getStore().getState().config.value?.omxConfig?.contactUri ?? CONTACT.NUMBER);
}

registerSupportDesk(startSalesforceChat);

/** Makes the open window of a live chat small, so that a page can be seen. */
export const minimizeSupportChat = async (): Promise<unknown> => supportChats.liveAgent?.minimize();
