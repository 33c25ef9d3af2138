import * as v from '@badrap/valita';

import {number} from '@/base/shape';

import {siteUrl} from '../sites';
import {date, message, setting, texts, thaiEnglish, titled, url} from './setting';

/** Who cancels orders, in the server's words. */
const cancellers = [
  'USER',
  'RESTAURANT',
  'DRIVER',
  'KELVRA',
  'LALAMOVE',
  'DPQ',
  'ROAMLY_RIDER',
  'CS',
  'CORVI',
  'CS_KV',
];

const reasonsBySource = () =>
  v.record(v.array(thaiEnglish())).assert(reasons => Object.keys(reasons).every(source => cancellers.includes(source)));

const halfHalfTerms = siteUrl('guide', '/business-owners/half-half-merchant-condition');

/** Order list, alerts, order detail, printing, cancellations and order history. */
export const orderKeys = {
  /** Milliseconds. A value in seconds by mistake would flood the server, so it is rejected. */
  timeToRefreshOrders: setting(() => number().assert(time => time >= 5000), 30000),
  enableAutoOpenOrderListPage: setting(v.boolean, true),
  /** If off, only Android's background service opens the order channel, and the screens don't. */
  enableInAppMqtt: setting(v.boolean, true),
  /** Lets Android keep the order channel open in the background. */
  enableMQTTBackgroundV2: setting(v.boolean, false),
  /** From `version` on, the app is silent while the phone rings for an order. */
  stopCreateOrderSoundAllowedVersion: setting(() => v.object({version: v.string(), checkAppState: v.boolean()}), {
    version: '10.20220912.1',
    checkAppState: false,
  }),
  /** Screens without notices. */
  hideToastScreen: setting(texts, []),
  hideVolumeToastScreen: setting(texts, []),

  orderInProgessHeader: setting(() => v.object({showIcon: v.boolean(), title: thaiEnglish(), articleUrl: url()}), {
    showIcon: true,
    title: {
      en: 'Tap ‘Ready’ to help keep track of preparation time.',
      th: 'กดปุ่ม ‘พร้อมจัดส่ง’ เพื่อช่วยบันทึกเวลาในการเตรียมอาหาร',
    },
    articleUrl: siteUrl('merchantHelp', '/article/food-ready-to-pick-up-on-omx'),
  }),
  readyToPickUpIntroduction: setting(() => v.object({data: v.tuple([titled(), titled()])}), {
    data: [
      {
        title: {en: 'Tap "Ready" for a hasty delivery', th: 'กด "พร้อมจัดส่ง" ลูกค้าไม่ต้องรอนาน'},
        description: {
          en: 'Tap "Ready" to let the rider know when to pick up so they can quickly deliver to your customers.',
          th: 'เมื่อคนขับมาถึงร้านในเวลาที่เหมาะสม ออเดอร์จะถึงมือลูกค้าได้เร็วขึ้น',
        },
      },
      {
        title: {en: 'To inform the driver that or order is ready', th: 'เพื่อแจ้งคนขับว่าออเดอร์เตรียมเสร็จแล้ว'},
        description: {
          en: 'Cut the need for the rider to wait around at the store. \nTap "Ready" when the food is ready for pick-up.',
          th: 'คนขับจะมาถึงใกล้เวลาที่ออเดอร์เสร็จ ไม่ต้องรอที่ร้านนาน',
        },
      },
    ],
  }),
  showReadyToPickupConfirmationPopupWithinSeconds: setting(number, 60),
  /** For the QR code "ready to pick up" on tickets. */
  getRTPQrDataTimeoutSeconds: setting(number, 10),

  /** Pattern of the additional items by which customers refuse cutlery. */
  regex_eco: setting(v.string, 'ไม่รับช้อนและถุงพลาสติก|ไม่รับช้อนส้อมพลาสติก'),
  /**
   * Texts with which customers refuse or want condiments. Check `noCondiment` first, since it contains `needCondiment`.
   */
  condimentConfig: setting(() => v.object({noCondiment: v.string(), needCondiment: v.string()}), {
    noCondiment: 'ไม่รับเครื่องปรุง',
    needCondiment: 'รับเครื่องปรุง',
  }),
  /** Opacity of an order's items until a government campaign confirms the payment. */
  orderMenuOpacity: setting(() => number().assert(part => part >= 0 && part <= 1), 0.2),
  driverProfileVisible: setting(v.boolean, true),
  /**
   * How long staff can phone customer and rider after the end of an order (seconds), and how often the app checks this
   * (milliseconds).
   */
  merchantCallable: setting(
    () => v.object({customerDuration: number(), riderDuration: number(), intervalTime: number()}),
    {customerDuration: 2700, riderDuration: 2700, intervalTime: 10000},
  ),
  /** Pattern for `appPlatform` in orders from visitors from abroad. */
  foreignerAppPlatformRegex: setting(v.string, 'MINI_PROGRAM'),

  halfHalfCancelButton: setting(v.boolean, false),
  selfCancelOtherReason: setting(() => v.object({title: message(), description: message()}), {
    title: {message: {en: 'Contacting for other reasons', th: 'ติดต่อเรื่องอื่นๆ'}},
    description: {
      message: {
        en: 'Please discuss order-related information only.\nAsking to cancel still counts as your penalty.',
        th: 'กรุณาติดต่อลูกค้าเฉพาะเรื่องที่เกี่ยวกับออเดอร์เท่านั้น\nการขอให้ลูกค้ายกเลิกยังคงนับเป็นความผิดของร้าน',
      },
    },
  }),
  claimableAfterCanceledDurationInHour: setting(number, 24),
  /** Reasons for a cancellation that shops can dispute. They must equal the server's texts. */
  disputableReasonsBySource: setting(reasonsBySource, {
    CS: [
      {th: 'ร้านปิด', en: 'Shop closed'},
      {th: 'หาร้านไม่เจอ/พิกัดร้านไม่ถูกต้อง', en: 'Cannot find merchant'},
    ],
    ROAMLY_RIDER: [
      {th: 'ไรเดอร์แจ้งร้านปิด', en: 'Rider inform shop closed'},
      {th: 'ไรเดอร์หาร้านไม่เจอ/พิกัดร้านไม่ถูกต้อง', en: 'Driver cannot find merchant'},
    ],
  }),
  reviseCancelOrderOutOfStockConfig: setting(() => v.object({enableForFood: v.boolean(), enableForMart: v.boolean()}), {
    enableForFood: false,
    enableForMart: true,
  }),
  editOrderQxProAllowedVersion: setting(v.string, '10.20230101.0'),

  orderHistoryAdsBannerEnabled: setting(v.boolean, true),
  minimumFreeAdCreditShow: setting(number, 10),
  /** Hides the link to the ads manager in an empty order history. */
  manageBranchAdvertisementDisable: setting(v.boolean, true),
  /** Only shows from `startDate` to `endDate`. */
  orderHistoryGovernmentCampaignBanner: setting(
    () => v.object({html: thaiEnglish(), startDate: date().optional(), endDate: date().optional()}),
    {
      html: {
        th: `<p>รายได้จากโครงการ 'คนละครึ่ง' จะโอนเข้าบัญชีของคุณภายใน 3 วันทำการ ผ่านแอปถุงเงิน <a href="${halfHalfTerms}">ดูเพิ่มเติม</a></p>`,
        en: `<p>'Half-half' earnings will be transferred to you in 3 working days via Tung Ngern app. <a href="${halfHalfTerms}">Learn more</a></p>`,
      },
    },
  ),
};
