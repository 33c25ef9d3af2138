import {Refusal} from '../answers/types';
import {type Picture, sentPicture} from './picture';
import {shelf, type World} from './world';

/** A shop's reward card, on which its customers collect points. */
export interface RewardCard {
  /** Amount in baht for one point. */
  bahtToPointRatio: number;
  welcomeBonus: number;
  /** The card is switched on. */
  crmFeatured: boolean;
  /** Address in the QR code that customers scan to get a card. */
  qrcode: string;
  cover: Picture | null;
}

/** Reward cards by business id, of shops that have set one up. */
export const rewardCards = shelf(() => new Map<number, RewardCard>());

export function rewardCardOf(world: World, businessId: number): RewardCard {
  const card = rewardCards(world).get(businessId);
  if (!card) throw new Refusal(404, 'No reward card');
  return card;
}

/** Without a new `coverId`, the card keeps its picture. */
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
