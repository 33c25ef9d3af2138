/*
 * Builds the shops with which a world can begin. A `Seed` holds what differs between shops, and
 * `makeBusiness` fills in everything else with the same defaults, so a new field for all shops
 * needs a value only there. `makeBusinesses` lists three single shops and the branches of one
 * chain, which come from `makeBranch`. The records are newly built on each call, but within one
 * record some objects stand in several places, such as the photo.
 */
import type {cards} from './menuCards';
import {namespaceId} from './people';
import {type Picture, picture, pictureOf} from './picture';

export interface Names {
  /**
   * `names` sets this to the Thai text, so both are equal at first.
   */
  primary: string;
  thai: string;
  english: string;
}

export interface TimeSlot {
  /**
   * A weekday in English capitals, as in `DAYS`.
   */
  day: string;
  /**
   * Hours and minutes as "HH:MM", such as "00:00".
   */
  from: string;
  to: string;
}

/**
 * Whether the shop takes orders. With `forceOpen` or `forceClose`, somebody has opened or closed it by hand, until
 * `forceStatusEndAt` (null or 2100: without end). Otherwise opening hours and holidays decide: see `statusNow`.
 */
export interface DeliveryStatus {
  /**
   * This and `forceOpen` both start as false, so a new shop goes by its hours. The type doesn't
   * rule out that both are true, so code that sets one must clear the other.
   */
  forceClose: boolean;
  forceOpen: boolean;
  allowedToPlaceOrder: boolean;
  forceStatusEndAt: number | null;
}

export interface BusinessSetting {
  /** The shop opens and closes by its hours. */
  autoOpenCloseDelivery: boolean;
  manualOpen: boolean;
  /** The app asks staff whether the shop opens today. */
  showPopupManualOpen: boolean;
  governmentCampaignSettings: {isSignupBannerEnabled: boolean} | null;
  voiceNotificationNumber: string;
  voiceNotificationNumber2: string;
  voiceNotificationNumber3: string;
  /** Each bit is a feature. */
  features: number;
  autoAccept: boolean;
  autoAcceptType: string | null;
  cancelAfterAccept: boolean;
  cancelAfterAcceptQuota: number;
  cancelAfterAcceptDuration: number;
  condiment: boolean | null;
}

export interface BusinessInformation {
  /**
   * The same number as `Business.id`. `checker` and `publicId` are also made from it: shop 1001
   * has "checker-1001" and "P1001".
   */
  id: number;
  /** A second id of the shop. Some requests send it beside the first. */
  checker: string;
  publicId: string;
  uiMode: 'FOOD' | 'MART' | 'CLOUD_KITCHEN';
  name: Names;
  branch: Names;
  workingHours: TimeSlot[];
  /**
   * Empty at first, unlike `workingHours`, which covers all seven days.
   */
  deliveryHours: TimeSlot[];
  temporaryCloseStartDate: number | null;
  temporaryCloseEndDate: number | null;
  /** Highest price of an order that the customer pays in cash, or electronically (`tvw`). Absent: no limit. */
  deliveryCartSize?: {cash: number; tvw: number};
  owner: {id: number; name: string; email: string};
  /**
   * The e-mail address starts as a copy of the owner's. A later change to one of them doesn't
   * reach the other.
   */
  contact: {phoneNumbers: {number: string}[]; email: string | null; [detail: string]: unknown};
  highlightPicture: Picture;
  gallery: {defaultPhoto: Picture; logo: Picture; manualDefault: boolean};
  /** Other fields of the shop's profile, as the app reads them. The app sends changed fields back. */
  [profile: string]: unknown;
}

export interface Business {
  id: number;
  /**
   * Computed from the seed's namespace number, which is 2 for all branches of the chain.
   */
  namespaceId: string;
  /** The menu with which the shop begins. */
  card: keyof typeof cards;
  mxEnabled: boolean;
  posEnabled: boolean;
  menuApproved: boolean;
  onboardingSuccess: boolean;
  pickupAvailable: boolean;
  /**
   * True at first only for shops with the `uiMode` "FOOD", so not for the mart or the cloud
   * kitchen.
   */
  dineInAvailable: boolean;
  continuousVoiceNotification: boolean;
  squarePhoto: Picture;
  businessInformation: BusinessInformation;
  deliveryStatus: DeliveryStatus;
  businessSetting: BusinessSetting;
  /**
   * Kept apart from `vat` and `serviceCharge` in `businessInformation`. All of them start at 0,
   * and a change in one place doesn't update the other.
   */
  posSetting: {serviceCharge: number; vat: number; vatType: string; roundingType: string};
  cancelAfterAcceptCount: number;
  /** Overdue fees that the owner must pay to the platform. */
  unpaidFee?: {outstandingBalance: number; dueTime: number};
}

/** "Malee Chicken Rice, Siam". */
export const englishName = ({businessInformation: {name, branch}}: Business) =>
  [name.english, branch.english].filter(Boolean).join(', ');

/**
 * Starts with Sunday, so the positions match `Date.getDay()`, where Sunday is 0.
 */
const DAYS = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'];

/** `sign`: the emoji for the shop's picture. */
interface Seed {
  /**
   * Also decides where the shop lies: the latitude is 13.7236 + (id % 1000 - 1) * 0.01. Shop 2003
   * gets 13.7236 + 0.02 = 13.7436, while 1001, 2001, 3001 and 4001 share one spot.
   */
  id: number;
  namespace: number;
  card: Business['card'];
  uiMode?: BusinessInformation['uiMode'];
  /**
   * The order counts, because the pair is spread into `names`, which expects Thai first.
   */
  name: [thai: string, english: string];
  /**
   * Without it, both branch names are empty strings, and `englishName` leaves the empty part out:
   * shop 1001 is just "Somchai's Kitchen", with no comma after it.
   */
  branch?: [thai: string, english: string];
  sign: string;
  owner: {id: number; name: string; email: string};
  /**
   * Entries of `categories` fit here. Their `icon` isn't taken over: the shop's category record
   * has null instead.
   */
  category: {id: number; thai: string; english: string};
}

/** Returns a name in two languages. */
export const names = (thai: string, english: string): Names => ({primary: thai, thai, english});

const region = (id: number, type: string, thai: string, english: string) => ({id, type, name: names(thai, english)});

/**
 * The seed's `owner` goes into the record without being copied, so seeds that share an owner
 * object would also share later changes to it.
 */
function makeBusiness({
  id,
  namespace,
  card,
  uiMode = 'FOOD',
  name,
  branch = ['', ''],
  sign,
  owner,
  category,
}: Seed): Business {
  // One object serves as square photo, highlight picture, default photo and logo. To change one of
  // them, replace the field: writing into the object would change all four.
  const photo = pictureOf(String(id), picture(sign));
  // Stands both as the main category and as the only entry of `all`, so writing into it changes
  // both.
  const categoryRecord = {id: category.id, name: names(category.thai, category.english), seq: 1, count: 1, icon: null};
  // Open around the clock: a test must not depend on the hour at which it runs.
  const allDay = DAYS.map(day => ({day, from: '00:00', to: '23:59'}));
  // The shop starts out open: its hours cover the week, nobody has forced it open or closed, and
  // it has no temporary closing dates. Orders are not accepted automatically.
  return {
    id,
    namespaceId: namespaceId(namespace),
    card,
    mxEnabled: false,
    posEnabled: false,
    menuApproved: true,
    onboardingSuccess: true,
    pickupAvailable: true,
    dineInAvailable: uiMode === 'FOOD',
    continuousVoiceNotification: false,
    squarePhoto: photo,
    businessInformation: {
      id,
      checker: `checker-${id}`,
      publicId: `P${id}`,
      uiMode,
      name: names(...name),
      nameAutoTranslate: {english: name[1]},
      branch: names(...branch),
      branchAutoTranslate: {english: branch[1]},
      chain: null,
      highlightPicture: photo,
      gallery: {defaultPhoto: photo, logo: photo, manualDefault: true},
      contact: {
        address: {
          streetAddress: '99/1 ถนนสุขุมวิท',
          hint: 'ใกล้สถานีรถไฟฟ้า',
          zipcode: '10110',
          region: region(1, 'REGION', 'กรุงเทพมหานคร', 'Bangkok'),
          city: region(2, 'CITY', 'กรุงเทพมหานคร', 'Bangkok'),
          district: region(3, 'DISTRICT', 'คลองเตย', 'Khlong Toei'),
          subDistrict: region(4, 'SUB_DISTRICT', 'คลองตัน', 'Khlong Tan'),
          // Branches are a kilometre apart.
          coordinate: {latitude: 13.7236 + ((id % 1000) - 1) * 0.01, longitude: 100.5671},
        },
        email: owner.email,
        phoneNumbers: [{number: '021234567'}],
        homepage: null,
        facebookHomepage: null,
        corvi: null,
        instagram: null,
      },
      categories: {main: categoryRecord, all: [categoryRecord]},
      deliveryCartSize: {cash: 1500, tvw: 5000},
      owner,
      workingHours: allDay,
      deliveryHours: [],
      kelvraUrl: null,
      roamlyUrl: null,
      priceRange: null,
      wifi: 'FREE_WIFI',
      creditCardAccepted: false,
      goodForGroups: true,
      goodForKids: true,
      bookable: false,
      petFriendly: false,
      musicVenues: false,
      hotelRestaurant: false,
      servedAlcohols: [],
      parking: 'STREET',
      numberOfSeats: 'SMALL',
      ownerMessage: '',
      information: '',
      vat: 0,
      serviceCharge: 0,
      inServiceRegion: true,
      inOpenSoonServiceRegion: false,
      tags: [],
      temporaryCloseStartDate: null,
      temporaryCloseEndDate: null,
      grossProfitInformation: {enabled: true, deductionRatio: 0.3, mode: 'REAL'},
      deliveryDisallowed: false,
      selfDelivery: {enabled: false, corviOAId: null, deliveryPricePolicyText: null, paymentChannels: []},
      eco: true,
      rankBadge: 'GOOD',
      tier: 'LONG_TAIL',
    },
    deliveryStatus: {forceClose: false, forceOpen: false, allowedToPlaceOrder: true, forceStatusEndAt: null},
    businessSetting: {
      autoOpenCloseDelivery: true,
      manualOpen: false,
      showPopupManualOpen: false,
      governmentCampaignSettings: null,
      voiceNotificationNumber: '',
      voiceNotificationNumber2: '',
      voiceNotificationNumber3: '',
      features: 0,
      autoAccept: false,
      autoAcceptType: null,
      cancelAfterAccept: true,
      cancelAfterAcceptQuota: 5,
      cancelAfterAcceptDuration: 600,
      condiment: true,
    },
    posSetting: {serviceCharge: 0, vat: 0, vatType: 'INCLUSIVE', roundingType: 'NO_ROUNDING'},
    cancelAfterAcceptCount: 0,
  };
}

/**
 * `as const` turns the lists into tuples, so the type checker knows that an entry such as
 * `food[1]` exists. The seeds below pick entries by position, so a new one belongs at the end of
 * its list.
 */
export const categories = {
  food: [
    {id: 1, thai: 'อาหารตามสั่ง', english: 'Made to order', icon: '🍛'},
    {id: 2, thai: 'ข้าวมันไก่', english: 'Chicken rice', icon: '🍗'},
    {id: 3, thai: 'เบอร์เกอร์', english: 'Burgers', icon: '🍔'},
    {id: 4, thai: 'เครื่องดื่ม', english: 'Drinks', icon: '🧋'},
  ] as const,
  mart: [
    {id: 51, thai: 'มินิมาร์ท', english: 'Minimart', icon: '🏪'},
    {id: 52, thai: 'ของสด', english: 'Fresh food', icon: '🥬'},
  ] as const,
};

/**
 * The position decides the id: Siam is 2001 and Chiang Mai 2005. A branch inserted in the middle
 * would shift the ids and locations of those after it.
 */
const branches: [thai: string, english: string][] = [
  ['สาขาสยาม', 'Siam'],
  ['สาขาอารีย์', 'Ari'],
  ['สาขาบางนา', 'Bang Na'],
  ['สาขาลาดพร้าว', 'Lat Phrao'],
  ['สาขาเชียงใหม่', 'Chiang Mai'],
];

/**
 * The caller chooses the id, and nothing here checks whether it is taken. Each call creates its
 * own owner object, so branches have equal owners but don't share later changes.
 */
export const makeBranch = (id: number, branch: [thai: string, english: string]) =>
  makeBusiness({
    id,
    namespace: 2,
    card: 'chickenRice',
    name: ['ข้าวมันไก่มาลี', 'Malee Chicken Rice'],
    branch,
    sign: '🍗',
    owner: {id: 102, name: 'มาลี รุ่งเรือง', email: 'chain@example.com'},
    category: categories.food[1],
  });

/**
 * A function instead of a fixed list, so that each caller gets fresh records and changes to one
 * set of shops don't show up in the next.
 */
export const makeBusinesses = (): Business[] => [
  makeBusiness({
    id: 1001,
    namespace: 1,
    card: 'restaurant',
    name: ['ครัวสมชาย', "Somchai's Kitchen"],
    sign: '🍛',
    owner: {id: 101, name: 'สมชาย ใจดี', email: 'owner@example.com'},
    category: categories.food[0],
  }),
  ...branches.map((branch, index) => makeBranch(2001 + index, branch)),
  makeBusiness({
    id: 3001,
    namespace: 3,
    card: 'mart',
    uiMode: 'MART',
    name: ['มาร์ทสดใส', 'Sodsai Mart'],
    sign: '🏪',
    owner: {id: 104, name: 'วิชัย ตั้งตรง', email: 'mart@example.com'},
    category: categories.mart[0],
  }),
  makeBusiness({
    id: 4001,
    namespace: 4,
    card: 'kitchen',
    uiMode: 'CLOUD_KITCHEN',
    name: ['ครัวรวมปริมา', "Prima's Cloud Kitchen"],
    sign: '🍔',
    owner: {id: 105, name: 'ปริมา ครัวดี', email: 'kitchen@example.com'},
    category: categories.food[2],
  }),
];
