/*
 * Collects what support should know at the start of a chat, from the device, the shop, the order,
 * the user and the billing data, and turns it into JSON. Parts that the caller doesn't have are
 * left out. The order of the spreads matters: a later field replaces an earlier one of the same
 * name, and the caller's additional fields come last. So a `merchantId` of "p2" there wins over
 * the shop's "p1".
 */
import * as v from '@badrap/valita';

import {userLog} from '@/base/userLog';
import {facts} from '@/device/facts';
import {dateLib} from '@/i18n/dates';
import type {BillingInfo} from '@/shared/finance/state/billingInfo';
import {isFromAbroad} from '@/shared/orders/isFromAbroad';
import type {ChatOrder, SupportChat} from '@/shared/support/supportChat';
import {toJavaScript} from '@/shared/web-page/pageBridge';
import type {Business} from '@/store/business';
import type {UserSettings} from '@/store/state/userSettings';

const APP_ID = 'OMX';

const getDeviceInfo = () => ({
  appId: APP_ID,
  appVersion: facts.appVersion,
  os: facts.os.toUpperCase(),
  osVersion: facts.osVersion,
  device: facts.model,
});

/**
 * Counts full hours: 5.5 hours give "5", and 59 minutes give "0".
 */
const hoursSince = (time: number) => String(dateLib().diff(time, 'hour'));

/**
 * Either of the two flags makes the type "POS". Only the first phone number is used, and an empty
 * text keeps the field in the data if there is none.
 */
function shopFields({businessInformation: information, mxEnabled, posEnabled}: Business) {
  return {
    merchantId: information.publicId,
    merchantName: information.name.primary,
    merchantPhone: information.contact?.phoneNumbers?.[0]?.number ?? '',
    merchantType: mxEnabled || posEnabled ? 'POS' : APP_ID,
    productType: information.uiMode,
    customerRanking: information.rankBadge ?? '',
  };
}

/**
 * The names are those of the support service. `isForeignOrder` is about the customer's language, and `WechatOrder`
 * about the app in which the customer has ordered.
 */
function orderFields(order: ChatOrder) {
  // Without `createdTime`, no hours are calculated. An order without a preferred language counts
  // as foreign, because only "TH" doesn't.
  const {createdTime, revenueRecognitionTime: finishedTime} = order;
  return {
    orderId: order.orderId,
    userId: order.customer?.id,
    userName: order.customer?.name,
    userPhone: order.customer?.phoneNumber,
    driverName: order.driver?.name,
    driverPhone: order.driver?.phoneNumber,
    orderCreatedTime: createdTime,
    orderStatus: order.orderStatus,
    paymentMethod: order.payment?.method,
    itemPrice: order.totalPrice,
    couponCode: order.coupon?.code,
    couponDiscount: order.couponDiscount,
    governmentCampaign: order.governmentCampaign?.campaignType,
    claimed: order.claimed,
    orderCreatedTimeByHours: createdTime && hoursSince(createdTime),
    // Support expects English months, and the text "null" if the server sends null.
    orderFinishedTime: finishedTime
      ? dateLib(finishedTime).locale('en').format('DD MMM YYYY, HH:mm:ss')
      : String(finishedTime),
    isForeignOrder: order.options?.customerPreferredLang !== 'TH',
    WechatOrder: isFromAbroad(order.appPlatform) ? 'Yes' : undefined,
  };
}

/** Returns the caller's additional fields. Deep links pass them as JSON. */
function readExtra(extra: SupportChat['preChatData']): object {
  // An object is used as it is, and null or undefined adds nothing.
  if (typeof extra !== 'string') return extra ?? {};
  try {
    // Valid JSON isn't enough: the text "5" can be parsed but isn't an object, so it ends in the
    // `catch` too.
    return v.record().parse(JSON.parse(extra));
  } catch (error) {
    // Bad additional fields must not prevent the chat. The error is logged and the other data is
    // still sent.
    userLog.record('PRECHATDATA', error instanceof Error ? error.message : String(error));
    return {};
  }
}

/**
 * `user` and `billingInfo` may be missing, and `gpStatus` is then false. `inDebt` is required, but
 * reaches support only if it is true.
 */
type PreChat = SupportChat & {user?: UserSettings; billingInfo?: BillingInfo | null; inDebt: boolean};

/** Returns the data that the agent sees at the start, as JSON. */
export const getPreChatData = ({restaurant, order, useCase, preChatData, user, billingInfo, inDebt}: PreChat) =>
  toJavaScript({
    ...getDeviceInfo(),
    ...(restaurant && shopFields(restaurant)),
    useCase,
    ...(order && orderFields(order)),
    email: user?.email,
    gpStatus: billingInfo?.active === true,
    billingId: billingInfo?.billingId,
    inDebt: inDebt || undefined,
    ...readExtra(preChatData),
  });
