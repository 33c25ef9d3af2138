import * as v from '@badrap/valita';

import {number} from '@/base/shape';

import {siteUrl} from '../sites';
import {numbers, setting, texts, thaiEnglish, titled, url} from './setting';

const naming = () => v.object({primary: v.string(), english: v.string(), thai: v.string()});

const inAllLanguages = (text: string) => ({primary: text, english: text, thai: text});

const loanCard = () => v.object({selectionImage: url(), heading: v.string(), bubble: v.string(), subTitle: v.string()});

/** Promotions, deals, campaigns, loans and reward cards. */
export const promotionKeys = {
  comboPromotionEnable: setting(v.boolean, true),
  /** Opens promotions on a web page of the platform instead of the app's own screens. */
  selfCouponWebview: setting(v.boolean, false),
  /** Added to the label of the tab for menu discounts. */
  promotionTabName: setting(thaiEnglish, {th: '/โค้ก', en: '/Coke'}),
  /** Limits for order discounts. */
  minimumPurchasePromotionConfig: setting(
    () =>
      v.object({
        enable: v.boolean(),
        /** Lowest minimum order in baht, for discounts in baht and in per cent. */
        minFixedMinimumAmount: number(),
        minPercentageMinimumAmount: number(),
        /** Highest discount in per cent of the minimum order, for both kinds. */
        highestDiscountFixedLimit: number(),
        highestDiscountPercentageLimit: number(),
        userQuotaChoices: numbers(),
        /** Number of order discounts that a shop can have. */
        limitPromotion: number(),
        /** The form warns of higher discounts, in per cent. */
        tooltipPercentageEnable: number(),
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
  minimumPurchasePromotionBenefit: setting(() => titled().extend({enabled: v.boolean()}), {
    enabled: true,
    title: {en: 'Create order discounts, increase sales per basket.', th: 'สร้างส่วนลดท้ายบิล เพิ่มยอดขายต่อตะกร้า'},
    description: {
      en: 'Your store will appear in the pin on Roamly food homepage, making your store more visible to customers.',
      th: 'ร้านของคุณจะแสดงในพินหน้าแรกของ Roamly ทำให้ลูกค้ามองเห็นร้านมากขึ้น',
    },
  }),
  /** Number of delivery promotions of a shop with MX. */
  npsPromotionCreateLimit: setting(number, 20),

  /** The app recognises bundles and their groups by these names. `primary…Index`: the name that new ones get. */
  bundlePromotion: setting(
    () =>
      v.object({
        title: naming(),
        primaryKeywordMenuItemIndex: number(),
        keywordMenuItem: v.array(naming()),
        primaryKeywordMenuGroupIndex: number(),
        keywordMenuGroup: v.array(naming()),
        defaultImageId: number(),
        defaultImageUrl: url(),
      }),
    {
      title: inAllLanguages('เซตสุดฮิต'),
      primaryKeywordMenuItemIndex: 0,
      keywordMenuItem: [inAllLanguages('[เซตสุดฮิต]'), inAllLanguages('[จับคู่สุดฮิต]')],
      primaryKeywordMenuGroupIndex: 0,
      keywordMenuGroup: [inAllLanguages('เซตสุดฮิต'), inAllLanguages('จับคู่สุดฮิต')],
      defaultImageId: 104489393,
      defaultImageUrl: siteUrl('images', '/menu-bundle.png'),
    },
  ),
  /** Most items in a new bundle. */
  maximumInitialMenuSelectCountV2: setting(number, 2),

  isVisibleDealQRCode: setting(v.boolean, false),
  /**
   * `hideToastDuration`: days without the notice about campaigns, after the day on which staff saw it. `whiteList` is
   * unused.
   */
  campaign: setting(
    () =>
      v.object({
        hideToastDuration: number(),
        whiteList: v.array(v.object({campaignId: v.string(), isNew: v.boolean(), restaurantJoined: number()})),
      }),
    {
      hideToastDuration: 2,
      whiteList: [{campaignId: '000oryRlQU3ebypK6WosipNdDiUoZt', isNew: true, restaurantJoined: 40000}],
    },
  ),
  pendingCampaignsToastEnabled: setting(v.boolean, false),
  campaignDeeplinksEnabled: setting(v.boolean, false),

  loan: setting(
    () =>
      v.object({
        data: v.object({
          corviBk: loanCard().extend({shortNote: v.string(), interestRate: v.string()}),
          qt: loanCard().extend({title: v.string()}),
        }),
      }),
    {
      data: {
        corviBk: {
          selectionImage: siteUrl('images', '/loan-corvi-bk.png'),
          heading: 'วงเงินให้ยืม สำหรับร้านค้า',
          bubble: 'สมัครผ่าน  CORVIBK',
          subTitle: 'ได้เงินทันใช้ จ่ายเงิน เบิกถอนได้ 24 ชม. *',
          shortNote: '*เงื่อนไขการอนุมัติขึ้นอยู่กับ Corvi BK',
          interestRate: '2.7',
        },
        qt: {
          title: 'เลือกผลิตภัณฑ์ที่ต้องการ',
          selectionImage: siteUrl('images', '/loan-qt.png'),
          heading: 'เงินก้อนพร้อมใช้ สมัครง่าย รู้ใจร้านค้า',
          bubble: 'สมัครผ่าน OMX',
          subTitle: 'สินเชื่อ อนุมัติง่าย สมัครจบใน 5 นาที',
        },
      },
    },
  ),
  /** External ids of chains without reward cards. */
  disableCrmByChainId: setting(texts, []),
};
