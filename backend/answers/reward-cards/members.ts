/*
 * Answers the GraphQL requests about members' reward cards: lists, histories, a report, and the
 * mutations that add or redeem points. Every resolver gets its shops through `businessFor` or
 * `businessesOf` before it reads or changes a card, and `cardRecord` gives cards the same shape
 * throughout. The mutations run inside `oncePerBill`, which keeps their results for each world.
 */
import {earn, findCard, type MemberCard, membersOf, redeem, redemptions} from '../../world/rewardMembers';
import {shelf, type World} from '../../world/world';
import {businessesOf, businessFor} from '../access';
import {pageOf} from '../page';
import type {Context, GraphqlAnswers} from '../types';

interface Asked {
  businessId: string;
  nextToken?: string | null;
}

/** Permission to give points to members, and to redeem them. */
const EARN_AND_REDEEM = 'CRM_EARN_BURN';

function cardRecord(businessId: string, card: MemberCard) {
  const {phoneNumber, name, gender, birthDate, point, creationTime, latestVisitTime, history} = card;
  // Adds up the entries of one sign and counts the others as 0. A history of +50, -20 and +10
  // gives 60 for `sum(1)` and 20 for `sum(-1)`, both as positive totals.
  const sum = (sign: 1 | -1) => history.reduce((total, entry) => total + Math.max(0, sign * entry.point), 0);
  const number = {number: phoneNumber};
  return {
    gid: `${businessId}-${phoneNumber}`,
    phoneNumber: number,
    businessId,
    point,
    creationTime,
    latestVisitTime,
    totalEarnPoint: sum(1),
    totalBurnPoint: sum(-1),
    member: {phoneNumber: number, name, email: null, gender, birthDate, creationTime},
  };
}

export const memberAnswers = {
  crmCards: (_: unknown, {businessId, nextToken}: Asked, context: Context) => {
    const {cards} = membersOf(context.world, businessFor(context, businessId, 'CRM_CRM').id);
    // Sends no size, so a page has the 20 entries that `pageOf` uses by default.
    const {data, nextPage} = pageOf(cards, {token: nextToken});
    return {entities: data.map(card => cardRecord(businessId, card)), nextToken: nextPage};
  },

  crmCard: (_: unknown, {businessId, phoneNumber}: Asked & {phoneNumber: string}, context: Context) =>
    cardRecord(businessId, findCard(context.world, businessFor(context, businessId, EARN_AND_REDEEM).id, phoneNumber)),

  crmCardHistory: (_: unknown, asked: Asked & {phoneNumber: string}, context: Context) => {
    const shop = businessFor(context, asked.businessId, 'CRM_CRM');
    const {data, nextPage} = pageOf(findCard(context.world, shop.id, asked.phoneNumber).history, {
      token: asked.nextToken,
    });
    return {entities: data, nextToken: nextPage};
  },

  crmReport: (_: unknown, asked: Asked & {startDate: string; endDate: string}, context: Context) => {
    // An empty `businessId` asks for a report over all shops of the user. That case doesn't ask
    // for the right that a single shop needs.
    const shops = asked.businessId ? [businessFor(context, asked.businessId, 'CRM_CRM')] : businessesOf(context);
    const {points, baht, favourites} = redemptions(
      context.world,
      shops.map(({id}) => id),
      Date.parse(asked.startDate),
      Date.parse(asked.endDate),
    );
    // `remainingPoint` is an amount in baht, in spite of its name.
    return {redeemedPoint: points, remainingPoint: baht, topRedeemItem: {entities: favourites}};
  },
} satisfies GraphqlAnswers[string];

/** `resultsByBill(world)` returns the results of `oncePerBill`, by the bills' references. */
const resultsByBill = shelf(() => new Map<string, unknown>());

/** Runs `count` once for each bill. A retry gets the first result again, so points don't count twice. */
function oncePerBill<T>(world: World, billRef: string, count: () => T): T {
  const results = resultsByBill(world);
  // The result is stored only after `count` has returned. If it throws, nothing is kept and a
  // retry with the same bill runs it again.
  if (!results.has(billRef)) results.set(billRef, count());
  return results.get(billRef) as T;
}

interface SentBill {
  businessId: string;
  billRef: string;
  phoneNumber: string;
  earnedAmount: number;
}

interface SentCode {
  businessId: string;
  billRef: string;
  phoneNumber?: string | null;
  code: string;
}

/** Mutations for the shop's counter: a member gets points, or redeems them with a code. */
export const counterAnswers = {
  crmPointEarn: (_: unknown, {in: bill}: {in: SentBill}, context: Context) => {
    const {id} = businessFor(context, bill.businessId, EARN_AND_REDEEM);
    // The finished record is what is kept, so a retry shows the points as they were after the
    // first call. The right is checked outside, on retries too.
    return oncePerBill(context.world, bill.billRef, () =>
      cardRecord(bill.businessId, earn(context.world, id, bill.phoneNumber, bill.earnedAmount)),
    );
  },

  crmPointRedemptionCodeWithPhone: (_: unknown, {in: sent}: {in: SentCode}, context: Context) => {
    const {id} = businessFor(context, sent.businessId, EARN_AND_REDEEM);
    // Here the raw result of `redeem` is kept, and the card's record is built from it on each
    // call.
    const {code, card, item} = oncePerBill(context.world, sent.billRef, () =>
      redeem(context.world, id, sent.code, sent.phoneNumber),
    );
    // The picture is sent separately as `media`, not as part of the redeemed item.
    const {picture, ...terms} = item;
    return {
      redemption: {code, item: terms, status: 'FINISH', card: cardRecord(sent.businessId, card)},
      media: picture,
    };
  },
} satisfies GraphqlAnswers[string];
