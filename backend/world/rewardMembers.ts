import {Refusal} from '../answers/types';
import {type Picture, picture, pictureOf} from './picture';
import {rewardCardOf} from './rewardCards';
import {shelf, type World} from './world';

interface PointEntry {
  id: string;
  pointHistoryType: 'EARN' | 'BURN' | 'RECEIVE' | 'EXPIRE';
  /** Negative if points were redeemed. */
  point: number;
  creationTime: number;
  item?: RedeemableItem;
}

/** A customer's card at one shop. */
export interface MemberCard {
  phoneNumber: string;
  name: string;
  gender: string | null;
  birthDate: string | null;
  point: number;
  creationTime: number;
  latestVisitTime: number | null;
  /** The newest first. */
  history: PointEntry[];
}

export interface RedeemableItem {
  name: string;
  description: string;
  point: number;
  /** Price without points. */
  baht: number;
  endTime: number | null;
  quota: {used: number; limit: number};
  picture: Picture | null;
}

/** A member shows the code at the counter to get an item for points. It works once. */
interface RedeemCode {
  code: string;
  card: MemberCard;
  item: RedeemableItem;
}

interface Members {
  cards: MemberCard[];
  codes: RedeemCode[];
}

/** `membersByShop(world)` returns the members and codes of all shops, by business id. */
const membersByShop = shelf(() => new Map<number, Members>());

/** Returns the cards and codes of a shop. Changes of these lists are stored. */
export function membersOf(world: World, businessId: number): Members {
  const members = membersByShop(world).get(businessId) ?? {cards: [], codes: []};
  membersByShop(world).set(businessId, members);
  return members;
}

/** "+66 81-234-5678" → "0812345678". */
const digitsOf = (phoneNumber: string) => phoneNumber.replace(/\D/g, '').replace(/^66/, '0');

export function findCard(world: World, businessId: number, phoneNumber: string): MemberCard {
  const digits = digitsOf(phoneNumber);
  const card = membersOf(world, businessId).cards.find(candidate => digitsOf(candidate.phoneNumber) === digits);
  if (!card) throw new Refusal(404, `No card for ${phoneNumber}`);
  return card;
}

/** Adds points to the card, or deducts them, and notes that in the card's history. */
function changePoints(world: World, card: MemberCard, entry: Pick<PointEntry, 'pointHistoryType' | 'point' | 'item'>) {
  card.point += entry.point;
  card.history.unshift({...entry, id: String(world.nextId()), creationTime: world.now()});
}

export function signUp(world: World, businessId: number, phoneNumber: string, name = 'สมหญิง ใจดี'): MemberCard {
  const {welcomeBonus} = rewardCardOf(world, businessId);
  const {cards} = membersOf(world, businessId);
  if (cards.some(card => digitsOf(card.phoneNumber) === digitsOf(phoneNumber))) {
    throw new Refusal(400, `${phoneNumber} has a card`);
  }
  const person = {phoneNumber, name, gender: null, birthDate: null};
  const card: MemberCard = {...person, point: 0, creationTime: world.now(), latestVisitTime: null, history: []};
  if (welcomeBonus > 0) changePoints(world, card, {pointHistoryType: 'RECEIVE', point: welcomeBonus});
  cards.unshift(card);
  return card;
}

export function earn(world: World, businessId: number, phoneNumber: string, point: number): MemberCard {
  if (!rewardCardOf(world, businessId).crmFeatured) throw new Refusal(400, 'The reward card is switched off');
  const card = findCard(world, businessId, phoneNumber);
  card.latestVisitTime = world.now();
  changePoints(world, card, {pointHistoryType: 'EARN', point});
  return card;
}

const freeDrink: RedeemableItem = {
  name: 'ชาไทยเย็น 1 แก้ว',
  description: 'เลือกหวานน้อยได้',
  point: 10,
  baht: 45,
  endTime: new Date(2027, 11, 31).getTime(),
  quota: {used: 0, limit: 100},
  picture: pictureOf('free-drink', picture('🧋')),
};

/** A member orders a free drink for points, and gets a code for it. `redeem` then deducts the points. */
export function takeCode(world: World, businessId: number, card: MemberCard, code = String(100_000 + world.nextId())) {
  if (card.point < freeDrink.point) throw new Refusal(400, `${card.name} has ${card.point} points only`);
  membersOf(world, businessId).codes.push({code, card, item: freeDrink});
  return code;
}

/** Deducts the points for a code. The code can't be used again. */
export function redeem(world: World, businessId: number, code: string, phoneNumber?: string | null): RedeemCode {
  const {codes} = membersOf(world, businessId);
  const index = codes.findIndex(
    taken => taken.code === code && (!phoneNumber || digitsOf(taken.card.phoneNumber) === digitsOf(phoneNumber)),
  );
  const [taken] = index < 0 ? [] : codes.splice(index, 1);
  if (!taken) throw new Refusal(404, `No code ${code}`);
  const {card, item} = taken;
  card.latestVisitTime = world.now();
  changePoints(world, card, {pointHistoryType: 'BURN', point: -item.point, item});
  return taken;
}

/** Sums up all items that were redeemed from `start` to `end`. `favourites`: the most popular first. */
export function redemptions(world: World, businessIds: number[], start: number, end: number) {
  const items = businessIds
    .flatMap(id => membersOf(world, id).cards)
    .flatMap(({history}) => history)
    .filter(({creationTime}) => creationTime >= start && creationTime <= end)
    .flatMap(({item}) => item ?? []);
  const times = new Map<string, number>();
  for (const {name} of items) times.set(name, (times.get(name) ?? 0) + 1);
  return {
    points: items.reduce((sum, {point}) => sum + point, 0),
    baht: items.reduce((sum, item) => sum + item.baht, 0),
    favourites: [...times]
      .sort(([, a], [, b]) => b - a)
      .map(([name, amount], index) => ({seq: index + 1, name, amount})),
  };
}
