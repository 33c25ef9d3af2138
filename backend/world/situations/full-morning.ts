/*
 * Combines the money situation with sales, notices and banners for two shops. The money situation
 * runs first, and the loop then overwrites some of what it set and adds recent orders, an unpaid
 * fee and a rank badge. The flags and remote values go with this data: for instance, the banner's
 * key is the same text as the wallet state that the loop sets.
 */
import {moneyOf} from '../money';
import {
  accept,
  cancelByOwner,
  customerOrders,
  driverDelivers,
  driverIsFound,
  driverPicksUp,
  findBusiness,
} from '../orders';
import {picture} from '../picture';
import {subscribeToPos} from '../posSubscriptions';
import type {Situation, World} from '../world';
import moneyMatters from './money-matters';

/** Minutes. */
const DAY = 24 * 60;
/**
 * The same two shops that the money situation equips with ads, contracts and loans.
 */
const shops = [1001, 2001];

/**
 * The order goes from placed to delivered at one single moment, so its steps carry no waiting
 * time.
 */
function sell(world: World, businessId: number, minutesAgo: number) {
  world.ago(minutesAgo, () => {
    const {id} = customerOrders(world, {businessId});
    accept(world, id, 'สมชาย');
    driverIsFound(world, id);
    driverPicksUp(world, id);
    driverDelivers(world, id);
  });
}

/** Adds an order that staff cancel. */
function sellAndCancel(world: World, businessId: number, minutesAgo: number) {
  world.ago(minutesAgo, () => {
    const {id} = customerOrders(world, {businessId});
    cancelByOwner(world, id, 'OUT_OF_STOCK', 'วัตถุดิบหมด');
  });
}

/**
 * Both dates are texts in the order year, month, day, unlike those of the badges below.
 */
const notice = (key: string, th: string, en: string, icon: string) => ({
  key,
  name: 'news',
  title: {th, en},
  description: {th: 'แตะเพื่ออ่านต่อ', en: 'Tap to read on'},
  startDate: '2024-01-01',
  endDate: '2099-12-31',
  link: 'https://merchant.example/news?shop=RESTAURANT_ID&name=RESTAURANT_NAME',
  icon,
});

/** A badge with the text "New". Its dates are written DDMMYYYY. */
const newBadge = (id: string) => ({
  id,
  acceptVersion: '',
  startDate: '01012024',
  endDate: '31122099',
  text: {th: 'ใหม่', en: 'New'},
});

const situation: Situation = {
  title:
    'A full morning: everything that the home can show, for the single restaurant and the first branch of the chain',
  arrange(world) {
    // Must come before the loop: it sets an ad credit of 250, which the loop raises to 500. In the
    // other order, 250 would win.
    moneyMatters.arrange?.(world);
    for (const id of shops) {
      // Three sales within the last hour, then one exactly a day and one exactly two days ago.
      for (const minutes of [5, 30, 55, DAY, 2 * DAY]) sell(world, id, minutes);
      for (const minutes of [DAY, 2 * DAY]) sellAndCancel(world, id, minutes);
      Object.assign(moneyOf(world, id), {adCredit: 500, wallet: 'CORVI_PAY_PENDING'});
      const shop = findBusiness(world, id);
      // `DAY` is in minutes, but timestamps are in milliseconds, hence the factor 60,000. The fee
      // has been due for three days.
      shop.unpaidFee = {outstandingBalance: 1234.5, dueTime: world.now() - 3 * DAY * 60_000};
      shop.businessInformation.rankBadge = id === 1001 ? 'USER_CHOICE' : 'VERY_GOOD';
      subscribeToPos(world, id, 'ACTIVE', {hasNewTerms: true});
    }
  },
  flags: [
    'dpq.omx-app.custom-alert-notice.allowed-version',
    'dpq.omx-app.custom-alert-notice2.allowed-version',
    'dpq.omx-app.digital-wallet-banner.allowed-version',
    'dpq.omx-app.government-campaign.allowed-version',
    'dpq.omx-app.refactor-show-error-popup-logic.allowed-version',
    'dpq.omx-app.revamp-homepage-banner.allowed-version',
    'dpq.omx-app.revamp-share.allowed-version',
    'dpq.omx-app.corvipay-merchant-soundbox.allowed-version',
    'dpq.omx-app.qx-deal.allowed-version',
  ],
  remoteValues: {
    viewInboxPermission: true,
    campaignDeeplinksEnabled: true,
    promotion_disable: false,
    digitalWalletBannerConfig: [
      {
        key: 'CORVI_PAY_PENDING',
        imageUrl: picture('💰'),
        title: {th: 'กระเป๋าเงินของร้านใกล้พร้อมแล้ว', en: 'Your wallet is almost ready'},
        description: {th: 'เรากำลังตรวจสอบเอกสาร', en: 'We look at your papers'},
      },
    ],
    badge: {id: 7, badges: ['campaign', 'digitalWalletBanner', 'metrics', 'support'].map(newBadge)},
    customAlertNotice: notice(
      'CUSTOM_NOTICE',
      'ฝนตกหนักวันนี้ เผื่อเวลาเตรียมอาหาร',
      'Heavy rain: plan more time',
      'AlertAnnounce',
    ),
  },
};

export default situation;
