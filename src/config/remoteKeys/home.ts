import * as v from '@badrap/valita';

import {number, withFallback} from '@/base/shape';

import {NoticeKey, Pin} from '../homeItems';
import {siteUrl} from '../sites';
import {date, message, numbers, setting, texts, thaiEnglish, titled, url} from './setting';

const emptyText = {th: '', en: ''};

const customNotice = () =>
  v.object({
    key: v.string(),
    name: v.string(),
    title: thaiEnglish(),
    description: thaiEnglish(),
    startDate: date(),
    endDate: date(),
    icon: v.string().optional(),
    link: url(),
    bgColor: v.string().optional(),
  });

const noCustomNotice = {
  key: 'CUSTOM_NOTICE',
  name: '',
  title: emptyText,
  description: emptyText,
  startDate: '2022-04-09',
  endDate: '2022-04-15',
  link: '',
};

const customPin = () =>
  v.object({
    id: v.string(),
    key: v.string(),
    title: thaiEnglish(),
    icon: url(),
    link: url(),
    externalLink: v.boolean().optional(),
    allowedVersion: v.string(),
    requestAppPermission: texts().optional(),
    pressTrackingData: v.object({category: v.string()}).optional(),
  });

const coloured = () => thaiEnglish().extend({color: v.string().optional()});
const serviceCharge = () => thaiEnglish().extend({isShowServiceCharge: v.boolean().optional()});

const penaltyText = (lines: string[], link: string) =>
  `<p style="color:#656C6F;font-size:16px">${lines.join('<br>')} <a href="/" style="color:#F45E28">${link}</a></p>`;

/** The home screen, and the settings of a shop. */
export const homeKeys = {
  /** Order of the notices. Those that aren't in the list come first. */
  noticePriority: setting(texts, [
    NoticeKey.GpContract,
    NoticeKey.PosContract,
    NoticeKey.FinanceOverdue,
    NoticeKey.Repayment,
    NoticeKey.QTRepayment,
    NoticeKey.FinanceWarning,
    NoticeKey.Checklist,
  ]),
  /** Order of the pins. Those that aren't in the list come first. */
  homePinPriority: setting(texts, [
    Pin.Promotion,
    Pin.ServiceFee,
    Pin.Metrics,
    Pin.Report,
    Pin.PosSignup,
    Pin.Marketplace,
    Pin.Loan,
    Pin.Support,
    Pin.Deal,
    Pin.RewardCard,
  ]),
  /** Notices that the platform writes. Hidden while they have no text. */
  customAlertNotice: setting(customNotice, noCustomNotice),
  customAlertNotice2: setting(customNotice, noCustomNotice),
  /** A pin that the platform adds. */
  customHomePin: setting(() => withFallback(customPin(), undefined), undefined),
  /** Hides the pin of the promotions. */
  promotion_disable: setting(v.boolean, true),
  /** Shows the platform's announcements. */
  viewInboxPermission: setting(v.boolean, false),

  /** Badges such as "New". Dates are written DDMMYYYY. `endDate`: the first day without the badge. */
  badge: setting(
    () =>
      v
        .object({
          id: number(),
          badges: v.array(
            v.object({
              id: v.string(),
              acceptVersion: v.string(),
              startDate: v.string(),
              endDate: v.string(),
              text: thaiEnglish(),
              textColor: v.string().optional(),
              bgColor: v.string().optional(),
              permanent: v.boolean().optional(),
              everyRestaurant: v.boolean().optional(),
            }),
          ),
        })
        .partial(),
    {},
  ),

  governmentCampaign: setting(
    () =>
      v.object({
        title: thaiEnglish(),
        description: thaiEnglish(),
        bgColor: v.string().optional(),
        imageUrl: url().optional(),
      }),
    {
      title: {th: 'คัดลอก "รหัสร้านค้า" ได้ที่นี่', en: 'Copy "Restaurant Id" here'},
      description: {
        th: 'เพื่อเชื่อมต่อโครงการรัฐกับ Roamly และถุงเงิน',
        en: 'To connect gov. campaigns with Roamly',
      },
    },
  ),
  /** `key`: the state of the shop's digital wallet in which the banner shows. */
  digitalWalletBannerConfig: setting(
    () =>
      v.array(
        v.object({
          key: v.string(),
          imageUrl: url(),
          title: coloured(),
          description: coloured(),
          bgColor: v.string().optional(),
        }),
      ),
    [],
  ),
  /** `resultDay`: days of the week with new results. 0 is Sunday. */
  metric: setting(
    () =>
      v.object({
        editOrderUrl: url(),
        temporaryCloseUrl: url(),
        holidayUrl: url(),
        outOfStockUrl: url(),
        resultDay: numbers(),
      }),
    {
      editOrderUrl: siteUrl('merchantHelp', '/news-content/restaurant-edit-order-setting'),
      temporaryCloseUrl: siteUrl('merchantHelp', '/news-content/restaurant-1hour-time-operate-setting'),
      holidayUrl: siteUrl('merchantHelp', '/news-content/restaurant-special-time-operate-setting'),
      outOfStockUrl: siteUrl('merchantHelp', '/lesson/menu-status-setting'),
      resultDay: [1],
    },
  ),
  penaltyPolicyUrl: setting(url, siteUrl('merchantHelp', '/merchant-penalty')),
  /** The description is HTML. Its links open `penaltyPolicyUrl`. */
  penaltyInfo: setting(() => v.object({title: message(), description: message()}), {
    title: {message: {th: 'ลดการมองเห็น', en: 'Reduced Visibility'}},
    description: {
      message: {
        th: penaltyText(
          ['เนื่องจากผลการดำเนินงานบางส่วนของร้านต่ำกว่าเกณฑ์', 'การมองเห็นร้านบน Roamly อาจลดลงในสัปดาห์ถัดไป', 'ดูนโยบายได้'],
          'ที่นี่',
        ),
        en: penaltyText(
          [
            'Due to some performance not meeting standards,',
            "the store's visibility on Roamly may be reduced next week.",
            'See penalty policy',
          ],
          'here',
        ),
      },
    },
  }),
  /**
   * For notices of a new commission rate (GP). A notice that the user has put off is hidden for `hideDurationInDays`.
   * With `forceShowOnEndDate`, it shows on the day of the new rate anyway.
   */
  gpIncreaseNoticeConfig: setting(() => v.object({hideDurationInDays: number(), forceShowOnEndDate: v.boolean()}), {
    hideDurationInDays: 3,
    forceShowOnEndDate: true,
  }),
  /** Texts of the survey about the platform's advice, by the advice's id. */
  insightAlert: setting(
    () =>
      v.record(
        titled().extend({
          primary: thaiEnglish().optional(),
          secondary: thaiEnglish().optional(),
          showIcon: v.boolean().optional(),
        }),
      ),
    {},
  ),
  /** From `popupStart` to `popupEnd`, a popup asks staff whether the shop closes on the holiday (`defaultDate`). */
  holidayPopup: setting(
    () =>
      v.object({
        isHolidayPopupEnable: v.boolean(),
        holidayName: v.string(),
        holidayTitle: thaiEnglish(),
        popupStart: date(),
        popupEnd: date(),
        defaultDate: v.object({startDate: date(), endDate: date()}).optional(),
      }),
    {
      isHolidayPopupEnable: true,
      holidayName: 'Rozovede2021',
      holidayTitle: {th: 'ร้านของคุณเปิดช่วงสงกรานต์หรือไม่?', en: 'Is your restaurant open during Songkarn?'},
      popupStart: '2022-03-03',
      popupEnd: '2022-04-12',
      defaultDate: {startDate: '2022-04-09', endDate: '2022-04-15'},
    },
  ),

  /** If on, grocery shops see fewer features. */
  isShowMartMode: setting(v.boolean, false),
  /** Unused. */
  serviceChargeWarningFood: setting(serviceCharge, {
    isShowServiceCharge: true,
    th: '* ตั้งแต่วันที่ 17 ม.ค. 2565 เป็นต้นไป ค่าบริการจะถูกคิดเฉพาะออเดอร์ทานที่ร้านเท่านั้น ',
    en: '* From 17 Jan 2022 onwards, service fee will be charged only for dine-in orders. ',
  }),
  serviceChargeWarningMart: setting(serviceCharge, {
    isShowServiceCharge: true,
    th: '* ตั้งแต่วันที่ 17 ม.ค. 2565 เป็นต้นไป จะไม่มีการคิดค่าบริการในออเดอร์เดลิเวอรี ',
    en: '* From 17 Jan 2022 onwards, service fee will not be charged in delivery orders. ',
  }),
  /** From this version on, shops choose whether prices include VAT. */
  omxVatTypeAllowVersion: setting(v.string, '10.20230101.0'),
};
