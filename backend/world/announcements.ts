/*
 * Keeps an inbox for each shop in the world's state and fills it on first use with 24 messages,
 * made from four repeated seeds. `inboxOf` hands out the stored array itself, so marking as read,
 * finding popups and adding loan news all work on the same objects. A message counts as a popup
 * while it is unread and either has a `popupKey` or `showPopups` was called for its world.
 */
import {Refusal} from '../answers/types';
import {picture} from './picture';
import {shelf, type World} from './world';

const DAY = 86_400_000;

/** A message from the platform in a shop's inbox. */
export interface Announcement {
  id: string;
  /** Id in tracking events. */
  mid: string;
  category: string;
  title: string;
  description: string;
  createdTime: number;
  image: string | null;
  read: boolean;
  campaignId?: string;
  subtitle?: string;
  /** Also opens the message as a popup: one of `loanNewsKeys`. */
  popupKey?: string;
}

/**
 * A seed may lack an image, whereas the finished announcement must then have null.
 */
type Seed = Pick<Announcement, 'category' | 'title' | 'description'> & {image?: string; campaignId?: string};

const seeds: Seed[] = [
  {
    category: 'CAMPAIGN_PROMOTION',
    title: 'มื้อเที่ยงครึ่งราคา เปิดรับสมัครแล้ว',
    description:
      '<p>ร้านที่เข้าร่วมได้ขึ้นแบนเนอร์ในหน้าแรกตลอดแคมเปญ</p><p><a href="dpq://omxCampaign?page=detail&id=901">ดูรายละเอียดแคมเปญ</a></p>',
    image: picture('🍛'),
    campaignId: '901',
  },
  {
    category: 'SELLER',
    title: 'ค่าส่งใหม่ในกรุงเทพฯ และปริมณฑล',
    description:
      '<p>ตั้งแต่วันที่ <b>1</b> ของเดือนหน้า ค่าส่งเริ่มต้นที่ 10 บาท</p><ul><li>ลูกค้าเห็นค่าส่งก่อนสั่ง</li><li>ร้านไม่ต้องตั้งค่าอะไรเพิ่ม</li></ul><p><a href="https://merchant.example/news/fees">อ่านต่อ</a></p>',
  },
  {
    category: 'EDUCATIONAL',
    title: 'ถ่ายรูปอาหารให้น่ากิน ด้วยมือถือเครื่องเดียว',
    description: '<p>วางจานใกล้หน้าต่าง ปิดแฟลช แล้วถ่ายจากมุมที่คนนั่งกินเห็น</p>',
    image: picture('🍜'),
  },
  {
    category: 'UNSPECIFIED',
    title: 'ปิดปรับปรุงระบบคืนวันอาทิตย์ 02:00 ถึง 04:00 น.',
    description: '<p>ระหว่างนั้นรายงานยอดขายอาจแสดงช้ากว่าปกติ</p>',
  },
];

/** The newest first. The first four are unread. */
const makeInbox = (world: World) =>
  Array.from({length: 24}, (_, index): Announcement => {
    // Index 5 takes seed 5 % 4 = 1 and becomes message 7006 with `mid` 306, five days old and
    // already read. `image` is taken out separately to turn a missing one into null.
    const {image = null, ...seed} = seeds[index % seeds.length] as Seed;
    return {
      ...seed,
      image,
      id: String(7001 + index),
      mid: String(301 + index),
      createdTime: world.now() - index * DAY,
      read: index >= seeds.length,
    };
  });

/** `announcementState(world).inboxes` has the inboxes by business id. */
const announcementState = shelf(() => ({inboxes: new Map<number, Announcement[]>(), hasPopups: false}));

/**
 * Stores a new inbox before returning it, otherwise a change such as `read` would be lost by the
 * next call. The business id isn't checked: an unknown one gets an inbox, too.
 */
export function inboxOf(world: World, businessId: number): Announcement[] {
  const {inboxes} = announcementState(world);
  const inbox = inboxes.get(businessId) ?? makeInbox(world);
  inboxes.set(businessId, inbox);
  return inbox;
}

/** Marks the announcement as read. */
export function readAnnouncement(world: World, businessId: number, id: string) {
  const announcement = inboxOf(world, businessId).find(candidate => candidate.id === id);
  if (!announcement) {
    throw new Refusal(404, `No announcement ${id}`);
  }
  announcement.read = true;
}

/** From now on, all unread messages also open as popups over the home page. */
export function showPopups(world: World) {
  // One flag for the whole world, so it applies to the inboxes of all its shops.
  announcementState(world).hasPopups = true;
}

export const popupsOf = (world: World, businessId: number) =>
  inboxOf(world, businessId).filter(({read, popupKey}) => !read && (popupKey || announcementState(world).hasPopups));

const loanNews = {
  LOAN_START_REPAYMENT_POPUP: {title: 'เริ่มสะสมเงินเพื่อชำระสินเชื่อแล้ว', subtitle: 'หักจากยอดขายวันละ 60 บาท'},
  LOAN_CANCEL_AUTO_DEDUCTION_POPUP: {title: 'หยุดสะสมเงินอัตโนมัติแล้ว', subtitle: 'งวดถัดไปครบกำหนดสิ้นเดือนนี้'},
};
/**
 * Each key needs a text in `loanNews`, or the lookup in `announceLoan` fails the type check.
 */
export const loanNewsKeys = ['LOAN_START_REPAYMENT_POPUP', 'LOAN_CANCEL_AUTO_DEDUCTION_POPUP'] as const;

/** Tells a shop that its loan is now repaid from its sales, or no longer. */
export function announceLoan(world: World, businessId: number, popupKey: (typeof loanNewsKeys)[number]) {
  const inbox = inboxOf(world, businessId);
  // Based on the inbox length: the first loan message gets 8001 + 24 = 8025, the next 8026. Ids
  // could repeat if messages were ever removed.
  const id = String(8001 + inbox.length);
  const message = {
    id,
    mid: id,
    category: 'SELLER',
    description: '',
    createdTime: world.now(),
    image: null,
    read: false,
  };
  // Goes to the front to keep the newest first. As it is unread and has a `popupKey`, it opens as
  // a popup even without `showPopups`.
  inbox.unshift({...message, ...loanNews[popupKey], popupKey});
}
