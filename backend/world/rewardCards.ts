import {Refusal} from '../answers/types';
import {type Picture, sentPicture} from './picture';
import {shelf, type World} from './world';

/** What a shop gives for points, and whether it does so now. */
export interface RewardCard {
  /** So many baht earn a point. */
  bahtToPointRatio: number;
  /** The points on a new card. */
  welcomeBonus: number;
  crmFeatured: boolean;
  /** What customers scan to get a card. */
  qrcode: string;
  cover: Picture | null;
}

/** By business id. A shop has none until it has set it up. */
export const rewardCards = shelf(() => new Map<number, RewardCard>());

export function rewardCardOf(world: World, businessId: number): RewardCard {
  const card = rewardCards(world).get(businessId);
  if (!card) throw new Refusal(404, 'No reward card');
  return card;
}

/** The app always sends the whole of it. */
export interface SentTerms {
  bahtToPointRatio: number | string;
  welcomeBonus: number;
  coverId?: string | null;
}

export function setUpRewardCard(world: World, businessId: number, sent: SentTerms): RewardCard {
  const bahtToPointRatio = Number(sent.bahtToPointRatio);
  if (!(bahtToPointRatio > 0) || sent.welcomeBonus < 0) {
    throw new Refusal(400, 'A point costs more than nothing, and the bonus is no debt');
  }
  const held = rewardCards(world).get(businessId);
  const {coverId} = sent;
  const cover = coverId && coverId !== held?.cover?.id ? sentPicture(coverId) : (held?.cover ?? null);
  const card = {
    crmFeatured: false,
    qrcode: `https://cards.example/${businessId}`,
    ...held,
    bahtToPointRatio,
    welcomeBonus: sent.welcomeBonus,
    cover,
  };
  rewardCards(world).set(businessId, card);
  return card;
}
