import {z} from 'zod';

import {site} from '../sites';
import {date, message, setting, texts, thaiEnglish} from './setting';

/** Who cancelled an order, as the server tells it. */
export const CancellationSource = {
  USER: 'USER',
  RESTAURANT: 'RESTAURANT',
  DRIVER: 'DRIVER',
  KELVRA: 'KELVRA',
  LALAMOVE: 'LALAMOVE',
  DPQ: 'DPQ',
  ROAMLY_RIDER: 'ROAMLY_RIDER',
  CS: 'CS',
  CORVI: 'CORVI',
  CS_KV: 'CS_KV',
} as const;

export type CancellationSource = keyof typeof CancellationSource;

const titled = () => z.object({title: thaiEnglish(), description: thaiEnglish()});
const recap = () => z.object({title: thaiEnglish(), fail: titled(), pass: titled()});

const halfHalfTerms = site('guide', '/business-owners/half-half-merchant-condition');

/** Order list, alerts, order detail, printing, cancellations and order history. */
export const orderKeys = {
  /** Milliseconds. */
  timeToRefreshOrders: setting(z.number, 30000),
  enableAutoOpenOrderListPage: setting(z.boolean, true),
  enableInAppMqtt: setting(z.boolean, true),
  enableMQTTBackground: setting(z.boolean, false),
  enableMQTTBackgroundV2: setting(z.boolean, false),
  stopCreateOrderSoundAllowedVersion: setting(() => z.object({version: z.string(), checkAppState: z.boolean()}), {
    version: '10.20220912.1',
    checkAppState: false,
  }),
  /** Screens that show no order toasts. */
  hideToastScreen: setting(texts, []),
  hideVolumeToastScreen: setting(texts, []),

  orderInProgessHeader: setting(() => z.object({showIcon: z.boolean(), title: thaiEnglish(), articleUrl: z.url()}), {
    showIcon: true,
    title: {
      en: 'Tap ‘Ready’ to help keep track of preparation time.',
      th: 'กดปุ่ม ‘พร้อมจัดส่ง’ เพื่อช่วยบันทึกเวลาในการเตรียมอาหาร',
    },
    articleUrl: site('merchantHelp', '/article/food-ready-to-pick-up-on-omx'),
  }),
  readyToPickUpIntroduction: setting(() => z.object({data: z.array(titled()).length(2)}), {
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
  readyToPickUpWeeklyRecap: setting(() => z.object({infoText: recap(), banner: recap()}), {
    infoText: {
      title: {en: "Last week's Tap 'Ready' stats", th: "สถิติการกด 'พร้อมจัดส่ง' สัปดาห์ที่แล้ว"},
      fail: {
        title: {en: 'Might need to do more', th: 'อาจต้องเพิ่มอีกนิด'},
        description: {
          en: "Tap 'Ready' less than {{target}}% orders.",
          th: "กด 'พร้อมจัดส่ง' น้อยกว่า {{target}}% ของออเดอร์",
        },
      },
      pass: {
        title: {en: "You're doing great!", th: 'คุณทำได้ดีมาก!'},
        description: {
          en: "Tap 'Ready' for {{target}}% or more of the orders.",
          th: "กด 'พร้อมจัดส่ง' ตั้งแต่ {{target}}% ของออเดอร์ขึ้นไป",
        },
      },
    },
    banner: {
      title: {en: "Last week's tap 'Ready' stats", th: "สถิติการกด 'พร้อมจัดส่ง' สัปดาห์ที่แล้ว"},
      fail: {
        title: {en: 'Goal is missed', th: 'ยังไม่ถึงเป้าหมาย'},
        description: {en: "Tap 'Ready' for on-time deliveries.", th: "กด 'พร้อมจัดส่ง' เพื่อการจัดส่งที่ตรงเวลา"},
      },
      pass: {
        title: {en: 'Goal is reached', th: 'ถึงเป้าหมายแล้ว'},
        description: {en: "Tap 'Ready' for on-time deliveries.", th: "กด 'พร้อมจัดส่ง' เพื่อการจัดส่งที่ตรงเวลา"},
      },
    },
  }),
  showReadyToPickupConfirmationPopupWithinSeconds: setting(z.number, 60),
  getRTPQrDataTimeoutSeconds: setting(z.number, 10),

  /** A pattern: the additional items by which a customer refuses cutlery. */
  regex_eco: setting(z.string, 'ไม่รับช้อนและถุงพลาสติก|ไม่รับช้อนส้อมพลาสติก'),
  /** Ask for `noCondiment` first: it contains `needCondiment`. */
  condimentConfig: setting(() => z.object({noCondiment: z.string(), needCondiment: z.string()}), {
    noCondiment: 'ไม่รับเครื่องปรุง',
    needCondiment: 'รับเครื่องปรุง',
  }),
  orderMenuOpacity: setting(() => z.number().min(0).max(1), 0.2),
  driverProfileVisible: setting(z.boolean, true),
  /** How long a closed order's customer and rider can be called (seconds), and how often to look again (milliseconds). */
  merchantCallable: setting(
    () => z.object({customerDuration: z.number(), riderDuration: z.number(), intervalTime: z.number()}),
    {customerDuration: 2700, riderDuration: 2700, intervalTime: 10000},
  ),
  /** A pattern for the order's `appPlatform`. */
  foreignerAppPlatformRegex: setting(z.string, 'MINI_PROGRAM'),

  halfHalfCancelButton: setting(z.boolean, false),
  disableValidateHalfHalfQrCode: setting(z.boolean, false),
  selfCancelOtherReason: setting(() => z.object({title: message(), description: message()}), {
    title: {message: {en: 'Contacting for other reasons', th: 'ติดต่อเรื่องอื่นๆ'}},
    description: {
      message: {
        en: 'Please discuss order-related information only.\nAsking to cancel still counts as your penalty.',
        th: 'กรุณาติดต่อลูกค้าเฉพาะเรื่องที่เกี่ยวกับออเดอร์เท่านั้น\nการขอให้ลูกค้ายกเลิกยังคงนับเป็นความผิดของร้าน',
      },
    },
  }),
  claimableAfterCanceledDurationInHour: setting(z.number, 24),
  /** Compared letter for letter with the reason that the server gives. */
  disputableReasonsBySource: setting(() => z.partialRecord(z.enum(CancellationSource), z.array(thaiEnglish())), {
    CS: [
      {th: 'ร้านปิด', en: 'Shop closed'},
      {th: 'หาร้านไม่เจอ/พิกัดร้านไม่ถูกต้อง', en: 'Cannot find merchant'},
    ],
    ROAMLY_RIDER: [
      {th: 'ไรเดอร์แจ้งร้านปิด', en: 'Rider inform shop closed'},
      {th: 'ไรเดอร์หาร้านไม่เจอ/พิกัดร้านไม่ถูกต้อง', en: 'Driver cannot find merchant'},
    ],
  }),
  reviseCancelOrderOutOfStockConfig: setting(() => z.object({enableForFood: z.boolean(), enableForMart: z.boolean()}), {
    enableForFood: false,
    enableForMart: true,
  }),
  editOrderQxProAllowedVersion: setting(z.string, '10.20230101.0'),
  newOrderDetail: setting(z.boolean, true),
  enableTutorialOrder: setting(z.boolean, false),
  realtimeDBFetching: setting(z.number, 60000),

  orderHistoryAdsBannerEnabled: setting(z.boolean, true),
  minimumFreeAdCreditShow: setting(z.number, 10),
  manageBranchAdvertisementDisable: setting(z.boolean, true),
  /** Shows on the days between its two dates only. */
  orderHistoryGovernmentCampaignBanner: setting(
    () => z.object({html: thaiEnglish(), startDate: date().optional(), endDate: date().optional()}),
    {
      html: {
        th: `<p>รายได้จากโครงการ 'คนละครึ่ง' จะโอนเข้าบัญชีของคุณภายใน 3 วันทำการ ผ่านแอปถุงเงิน <a href="${halfHalfTerms}">ดูเพิ่มเติม</a></p>`,
        en: `<p>'Half-half' earnings will be transferred to you in 3 working days via Tung Ngern app. <a href="${halfHalfTerms}">Learn more</a></p>`,
      },
    },
  ),
};
