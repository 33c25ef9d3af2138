/*
 * Pairs each setting with the shape that checks its values and with a built-in default, both
 * wrapped by `setting`. Shapes are passed as functions and aren't built here, while the defaults
 * are evaluated as soon as the module loads. That is why `siteUrl` must be ready by then: if the
 * build settings have no address for "help", the link in `bannerInfo` becomes the default address
 * plus "web/help/transfers". A default is compared with its shape by the compiler only, as
 * `setting` doesn't run the check. Object shapes need all their keys: for `menuPageSize`,
 * `{"group": 5}` doesn't match, because `menu` is missing.
 */
import * as v from '@badrap/valita';

import {number} from '@/base/shape';

import {siteUrl} from '../sites';
import {date, numbers, setting, texts, thaiEnglish, titled} from './setting';

/**
 * Shape of one block of `readyToPickUpWeeklyRecap`, used for both `infoText` and `banner`, so a
 * key added here is required in both blocks and in both defaults. It is a function, so that
 * nothing is built until the setting's own shape is asked for. One missing `th` or `en` at any
 * depth makes the whole setting fail. The shape accepts any strings: it doesn't notice if a text
 * lacks the `{{target}}` that the defaults of `infoText` contain.
 */
const recap = () => v.object({title: thaiEnglish(), fail: titled(), pass: titled()});

/**
 * Fills both `th` and `en` of the description in `selfPromotionPopupDescription`, so an edit here
 * changes what both languages show. The year in the text counts in the Thai Buddhist era, which is
 * 543 ahead of the Gregorian year.
 */
const posWarning =
  'สร้างโปรโมชันใหม่ได้ที่ระบบ POS เท่านั้น และโปรโมชันที่สร้างในแอป Kelvra Merchant App (OMX) จะถูกปิดในวันที่ 31 มกราคม 2565';

/** Settings of the platform that the app knows, but doesn't use. */
export const unusedKeys = {
  enableMQTTBackground: setting(v.boolean, false),
  readyToPickUpWeeklyRecap: setting(() => v.object({infoText: recap(), banner: recap()}), {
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
  disableValidateHalfHalfQrCode: setting(v.boolean, false),
  newOrderDetail: setting(v.boolean, true),
  enableTutorialOrder: setting(v.boolean, false),
  realtimeDBFetching: setting(number, 60000),
  newBadgeIds: setting(texts, []),
  metricSummary: setting(
    () =>
      v.object({
        showDay: numbers(),
        isPassNavigateCancelDetail: v.boolean(),
        infoText: v.object({fail: titled(), pass: titled()}),
      }),
    {
      showDay: [1],
      isPassNavigateCancelDetail: true,
      infoText: {
        fail: {
          title: {en: 'Should improve', th: 'ควรปรับปรุง'},
          description: {
            en: 'Order cancellations caused by the restaurant and the failure rate exceeded {{target}}%.',
            th: 'การยกเลิกออเดอร์ที่เกิดจากร้านและอัตราไม่สำเร็จเกิน {{target}}%',
          },
        },
        pass: {
          title: {en: 'Excellent', th: 'ดีเยี่ยม'},
          description: {
            en: 'Order cancellations caused by the restaurant are equal to or less than {{target}}%.',
            th: 'การยกเลิกออเดอร์ที่เกิดจากร้านไม่เกิน {{target}}%',
          },
        },
      },
    },
  ),
  bannerInfo: setting(
    () =>
      v.object({
        transaction: v.object({
          title: thaiEnglish(),
          more: thaiEnglish().extend({url: v.string()}),
          bgColor: v.string(),
          enabled: v.boolean(),
        }),
      }),
    {
      transaction: {
        title: {
          en: 'At ฿500 or more, the total will be transferred to you within 23:59 the next day.',
          th: 'เมื่อมียอดตั้งแต่ ฿500 ขึ้นไป ระบบจะโอนเงินให้คุณภายในเวลา 23:59 น. ของวันถัดไป',
        },
        more: {en: 'Learn more', th: 'ดูเพิ่มเติม', url: siteUrl('help', '/transfers')},
        bgColor: '#FEE4DB',
        enabled: true,
      },
    },
  ),
  enableRankingRestaurant: setting(v.boolean, false),
  isVisibleReportWebview: setting(v.boolean, false),
  submit_contract_end_date: setting(date, '2020-06-30'),
  selfPromotionPopupDescription: setting(titled, {
    title: {th: 'โปรโมชันของ OMX กำลังจะถูกปิด', en: 'OMX promotions to be disabled'},
    description: {th: posWarning, en: posWarning},
  }),
  promotionOutOfStock: setting(v.boolean, false),
  promotionBannerEnable: setting(v.boolean, true),
  selfPromotionEnable: setting(v.boolean, true),
  quickMenuEnable: setting(v.boolean, false),
  maximumInitialMenuSelectCount: setting(number, 2),
  colendingAllowedVersion: setting(v.string, '10.20230101.0'),
  menuPageSize: setting(() => v.object({group: number(), menu: number()}), {group: 20, menu: 10}),
  inventoryAllowVersion: setting(v.string, '10.20230101.0'),
  multiChannelAllowVersion: setting(v.string, '10.20230101.0'),
  gqlErrorSentryAllowVersion: setting(v.string, '10.20221121.0'),
  trackAppStart: setting(v.boolean, false),
  allowOldToken: setting(v.boolean, true),
  artiselEnabled: setting(v.boolean, false),
};
