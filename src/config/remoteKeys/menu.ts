import * as v from '@badrap/valita';

import {number} from '@/base/shape';

import {siteUrl} from '../sites';
import {date, setting, texts, thaiEnglish, url} from './setting';

/** Menus, photos, staff and accounts. */
export const menuKeys = {
  /** Pattern of text that names mustn't contain. The default is invalid, so `shared/menu/names.ts` has another. */
  regex_name: setting(v.string, "[^p{L}a-zA-Z0-9ก-๙!@#$%^&()_+-=[]{};',. ]|คนละครึ่ง|เราชนะ"),
  wordingIllegalItem: setting(() => thaiEnglish().extend({zh: v.string()}), {
    th: 'Roamly จะลบรายการที่ผิดกฎหมายออกทันที ได้แก่\n• เครื่องดื่มแอลกอฮอล์ ยาเสพติด และสิ่งผิดกฎหมายทุกชนิด\n• ยาทุกชนิด ยกเว้นยาสามัญประจำบ้าน\n• น้ำกระท่อมและอาหารที่มีส่วนผสมของใบกระท่อม\n• สารสกัดจากกัญชาหรือกัญชงที่มี THC เกิน 0.2%',
    en: '• Alcoholic beverages and illegal drugs\n• All drugs, except non-prescription ones\n• Food and drink that contain kratom\n• Weed extract with THC above 0.2%',
    zh: '• 酒精饮料、毒品及一切违法物品\n• 除家庭常备药以外的所有药品\n• 含有卡痛叶的饮食，以及THC含量超过0.2%的大麻提取物',
  }),
  /** Pattern of the group name that is reserved for the delivery app. */
  recommendedMenuGroupNameRegex: setting(v.string, '^(?:เมนู(?:แ|เเ)นะนำ|recommended|为你推荐)$'),
  searchMenuLocalConfig: setting(() => v.object({maximumSearchLocalMenuItems: number(), searchThreshold: number()}), {
    maximumSearchLocalMenuItems: 1000,
    searchThreshold: 0.4,
  }),
  /** From this version on, grocery items have a size. The default turns this off. */
  martUnitAllowVersion: setting(v.string, '99.99999999.99'),

  /** App versions above this one show the server's rating of photos. */
  restaurantPhotoAestheticScoreAllowVersion: setting(v.string, '10.20230101.0'),
  /** Public ids of shops to which the app suggests a better logo. */
  restaurantPhotoSuggestionRID: setting(texts, ['211189iB', '792670dr']),
  seeReviewsAllowVersion: setting(v.string, '10.20230101.0'),

  employeeAllowVersion: setting(v.string, '10.20230101.0'),
  roleManageAllowVersion: setting(v.string, '10.20230101.0'),
  rolePermissionImage: setting(() => v.object({omx: v.string(), pos: v.string()}), {
    omx: siteUrl('images', '/role-permissions.png'),
    pos: siteUrl('images', '/role-permissions-pos.png'),
  }),
  /** Shops per request on the staff pages. */
  namespaceBusinessAccessibleSize: setting(number, 500),

  deleteUserEnable: setting(v.boolean, false),
  /** Last day for users to change an old password. */
  changePasswordDate: setting(date, '2020-12-17'),
  sensitiveInformation: setting(
    () =>
      v.object({
        closeButton: v.object({enabled: v.boolean(), hideDuration: number()}),
        content: v.object({title: thaiEnglish(), description: thaiEnglish(), artwork: url()}),
      }),
    {
      closeButton: {enabled: true, hideDuration: 0},
      content: {
        title: {
          th: 'ความยินยอมในการเก็บ รวบรวม\nและใช้ข้อมูลส่วนบุคคล',
          en: 'Consent to collect, gather, and use personal data',
        },
        artwork: siteUrl('images', '/sensitive-information.png'),
        description: {
          th: 'เพื่อปฏิบัติตามกฎหมายคุ้มครองข้อมูลส่วนบุคคล บริษัทมีนโยบายขอความยินยอมจากเจ้าของร้านในการเก็บข้อมูลหมู่โลหิตและศาสนาที่อยู่บนบัตรประชาชน (ถ้ามี)',
          en: 'In order to comply with personal data protection law, the company has a policy of requesting consent from store owners for the collection of blood type and religion in ID cards (if any).',
        },
      },
    },
  ),
};
