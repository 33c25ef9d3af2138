import {z} from 'zod';

import {site} from '../sites';
import {numbers, setting, texts, thaiEnglish} from './setting';

const titled = () => z.object({title: thaiEnglish(), description: thaiEnglish()});
const naming = () => z.object({primary: z.string(), english: z.string(), thai: z.string()});

const inAllLanguages = (text: string) => ({primary: text, english: text, thai: text});

const loanCard = () =>
  z.object({selectionImage: z.url(), heading: z.string(), bubble: z.string(), subTitle: z.string()});

const posWarning =
  'สร้างโปรโมชันใหม่ได้ที่ระบบ POS เท่านั้น และโปรโมชันที่สร้างในแอป Kelvra Merchant App (OMX) จะถูกปิดในวันที่ 31 มกราคม 2565';

/** Promotions, deals, campaigns, loans and reward cards. */
export const promotionKeys = {
  comboPromotionEnable: setting(z.boolean, true),
  /** Promotions on the platform's web page in place of the app's own screens. */
  selfCouponWebview: setting(z.boolean, false),
  selfPromotionPopupDescription: setting(titled, {
    title: {th: 'โปรโมชันของ OMX กำลังจะถูกปิด', en: 'OMX promotions to be disabled'},
    description: {th: posWarning, en: posWarning},
  }),
  /** Put behind the tab's own label. */
  promotionTabName: setting(thaiEnglish, {th: '/โค้ก', en: '/Coke'}),
  /** Amounts in baht, limits in per cent. */
  minimumPurchasePromotionConfig: setting(
    () =>
      z.object({
        enable: z.boolean(),
        minFixedMinimumAmount: z.number(),
        minPercentageMinimumAmount: z.number(),
        highestDiscountFixedLimit: z.number(),
        highestDiscountPercentageLimit: z.number(),
        userQuotaChoices: numbers(),
        limitPromotion: z.number(),
        tooltipPercentageEnable: z.number(),
      }),
    {
      enable: false,
      minFixedMinimumAmount: 100,
      minPercentageMinimumAmount: 0,
      highestDiscountFixedLimit: 60,
      highestDiscountPercentageLimit: 60,
      userQuotaChoices: [1, 2, 5, 10, 20],
      limitPromotion: 20,
      tooltipPercentageEnable: 50,
    },
  ),
  minimumPurchasePromotionBenefit: setting(() => titled().extend({enabled: z.boolean()}), {
    enabled: true,
    title: {en: 'Create order discounts, increase sales per basket.', th: 'สร้างส่วนลดท้ายบิล เพิ่มยอดขายต่อตะกร้า'},
    description: {
      en: 'Your store will appear in the pin on Roamly food homepage, making your store more visible to customers.',
      th: 'ร้านของคุณจะแสดงในพินหน้าแรกของ Roamly ทำให้ลูกค้ามองเห็นร้านมากขึ้น',
    },
  }),
  npsPromotionCreateLimit: setting(z.number, 20),
  promotionOutOfStock: setting(z.boolean, false),
  promotionBannerEnable: setting(z.boolean, true),
  selfPromotionEnable: setting(z.boolean, true),
  quickMenuEnable: setting(z.boolean, false),

  /** The names by which bundles and their groups are known. */
  bundlePromotion: setting(
    () =>
      z.object({
        title: naming(),
        primaryKeywordMenuItemIndex: z.number(),
        keywordMenuItem: z.array(naming()),
        primaryKeywordMenuGroupIndex: z.number(),
        keywordMenuGroup: z.array(naming()),
        defaultImageId: z.number(),
        defaultImageUrl: z.url(),
      }),
    {
      title: inAllLanguages('เซตสุดฮิต'),
      primaryKeywordMenuItemIndex: 0,
      keywordMenuItem: [inAllLanguages('[เซตสุดฮิต]'), inAllLanguages('[จับคู่สุดฮิต]')],
      primaryKeywordMenuGroupIndex: 0,
      keywordMenuGroup: [inAllLanguages('เซตสุดฮิต'), inAllLanguages('จับคู่สุดฮิต')],
      defaultImageId: 104489393,
      defaultImageUrl: site('images', '/menu-bundle.png'),
    },
  ),
  maximumInitialMenuSelectCountV2: setting(z.number, 2),
  maximumInitialMenuSelectCount: setting(z.number, 2),

  isVisibleDealQRCode: setting(z.boolean, false),
  /** `hideToastDuration`: days after the one on which the pending campaigns were seen. */
  campaign: setting(
    () =>
      z.object({
        hideToastDuration: z.number(),
        whiteList: z.array(z.object({campaignId: z.string(), isNew: z.boolean(), restaurantJoined: z.number()})),
      }),
    {
      hideToastDuration: 2,
      whiteList: [{campaignId: '000oryRlQU3ebypK6WosipNdDiUoZt', isNew: true, restaurantJoined: 40000}],
    },
  ),
  pendingCampaignsToastEnabled: setting(z.boolean, false),
  campaignDeeplinksEnabled: setting(z.boolean, false),

  loan: setting(
    () =>
      z.object({
        data: z.object({
          corviBk: loanCard().extend({shortNote: z.string(), interestRate: z.string()}),
          qt: loanCard().extend({title: z.string()}),
        }),
      }),
    {
      data: {
        corviBk: {
          selectionImage: site('images', '/loan-corvi-bk.png'),
          heading: 'วงเงินให้ยืม สำหรับร้านค้า',
          bubble: 'สมัครผ่าน  CORVIBK',
          subTitle: 'ได้เงินทันใช้ จ่ายเงิน เบิกถอนได้ 24 ชม. *',
          shortNote: '*เงื่อนไขการอนุมัติขึ้นอยู่กับ Corvi BK',
          interestRate: '2.7',
        },
        qt: {
          title: 'เลือกผลิตภัณฑ์ที่ต้องการ',
          selectionImage: site('images', '/loan-qt.png'),
          heading: 'เงินก้อนพร้อมใช้ สมัครง่าย รู้ใจร้านค้า',
          bubble: 'สมัครผ่าน OMX',
          subTitle: 'สินเชื่อ อนุมัติง่าย สมัครจบใน 5 นาที',
        },
      },
    },
  ),
  colendingAllowedVersion: setting(z.string, '10.20230101.0'),
  /** External ids of chains without reward cards. */
  disableCrmByChainId: setting(texts, []),
};
