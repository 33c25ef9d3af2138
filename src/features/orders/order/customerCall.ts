import {getCurrentRoute} from '@/base/navigate';
import {formatPhoneNumberDisplay} from '@/base/phone';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {facts} from '@/device/facts';
import {links} from '@/device/links';
import {showSystemAlert} from '@/device/systemAlert';
import {t} from '@/i18n/i18n';
import {isFromAbroad} from '@/shared/orders/isFromAbroad';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {PrinterFactory} from '@/shared/printing/printers/PrinterFactory';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {selectUserId} from '@/store/selectUserId';
import {getCustomTrackOrderData} from './orderTracking';

import {translatingBear} from './pictures/translatingBear';

type Call = {
  /** "tel:" and the number. */
  url: string;
  /** Shown on devices that can't call, in place of the usual text. */
  message?: string;
  /** Called when the user wants the call, even if the device can only show the number. */
  onCall?: () => void;
};

/** Calls a number. Devices that can't call show it instead: terminals with a printer, and some tablets. */
export function tel({url, message, onCall}: Call) {
  const number = url.replace(/^tel:/, '');
  const showNumber = () => {
    const text = message ?? t('printer.cannotCall.description', {tel: formatPhoneNumberDisplay(number)});
    const buttons = [{text: t('printer.cannotCall.button')}];
    getStore().dispatch(actionsAlert.setCustomAlert(t('printer.cannotCall.title'), text, buttons));
  };
  const call = () => {
    onCall?.();
    links.open(url).catch(showNumber);
  };
  if (facts.os === 'ios') {
    showSystemAlert('', t('call_confirm.title', {number}), [
      {text: t('call_confirm.cancel')},
      {text: t('call_confirm.ok'), onPress: call},
    ]);
  } else if (PrinterFactory.hasPrinter()) {
    onCall?.();
    showNumber();
  } else {
    call();
  }
}

type CustomerCall = Pick<Call, 'url' | 'onCall'> & {
  /** Called if the user contacts support instead. */
  onSupport?: () => void;
  /** Why the order is about to be cancelled, for tracking. */
  cancelReason?: string;
};

/** The pages whose events have the page's name as their category. */
const PAGES_WITH_OWN_CATEGORY = new Set(['orderDetail', 'editOrder']);

const trackLanguageWarning = (cancelReason?: string) => {
  const route = getCurrentRoute();
  customTrackEvent({
    ec: PAGES_WITH_OWN_CATEGORY.has(route) ? route : 'cancelOrder',
    ea: EVENT_ACTION.impress,
    c: getCustomTrackOrderData({layer: 'expatPopup', cancelReason}),
  });
};

/** Unlike `cookingTimeInSecond` in `orderTracking.ts`, this sends the whole cooking time. */
function trackLanguageAnswer(category: string, acceptedTime: number | null | undefined) {
  const cooking = getCurrentRoute() === 'orderDetail' && {
    cookingTimeInSecond: (Date.now() - (acceptedTime ?? 0)) / 1000,
  };
  customTrackEvent({ec: category, ea: EVENT_ACTION.click, c: getCustomTrackOrderData({...cooking})});
}

/** Warns staff that the customer may not speak Thai. They can call anyway, or contact support. */
function warnOfOtherLanguage(order: OrderDetail, {onSupport, cancelReason, ...call}: CustomerCall) {
  const {dispatch, getState} = getStore();
  const {restaurant} = getState().ui.orderDetailPage;
  const callAnyway = () => {
    trackLanguageAnswer('expatCallToCustomerButton', order.acceptedTime);
    tel(call);
  };
  const askSupport = () => {
    trackLanguageAnswer('expatHelpButton', order.acceptedTime);
    onSupport?.();
    startSalesforceChat({useCase: 'HELP_ORDER', restaurant, order});
  };
  dispatch(
    actionsAlert.setCustomAlert(
      t('order.expatPopup.title'),
      t('order.expatPopup.description'),
      [
        {text: t('order.expatPopup.callCustomer'), onPress: callAnyway},
        {text: t('order.expatPopup.contactSupport'), onPress: askSupport},
      ],
      {
        impressionTracker: () => trackLanguageWarning(cancelReason),
        imageSource: translatingBear,
        canGoBack: true,
        showCloseIcon: true,
      },
    ),
  );
}

/** Calls the customer of the open order, if it names one. Warns staff first if they may not speak the same language. */
export function callCustomer(call: CustomerCall) {
  const {dispatch, getState} = getStore();
  const order = getState().orderDetail.value;
  if (!selectUserId(getState()) || !order?.customer?.id) return;

  if (order.options?.customerPreferredLang !== 'TH') {
    warnOfOtherLanguage(order, call);
  } else if (isFromAbroad(order.appPlatform)) {
    dispatch(
      actionsAlert.setCustomAlert(t('order.foreignerTelephone.title'), t('order.foreignerTelephone.description'), [
        {text: t('common.close')},
        {text: t('call_confirm.ok'), onPress: () => tel(call)},
      ]),
    );
  } else {
    tel(call);
  }
}
