import {Refusal} from '../answers/types';
import {picture} from './picture';
import {shelf, type World} from './world';

/** In seconds, like all times here. */
const DAY = 86_400;

/** An advertising campaign of the platform. Restaurants can register for it. */
export interface Campaign {
  id: string;
  /** Also the key of the campaign's terms in `consents.ts`. */
  key: string;
  name: string;
  photo: string;
  regisStartTime: number;
  regisEndTime: number;
  campaignStartTime: number;
  campaignEndTime: number;
  /** Only recommended campaigns have this text. */
  recommendation?: string;
}

interface Registration {
  id: string;
  businessId: number;
  campaignId: string;
  time: number;
  /** The shop can register again while the registration is open. */
  hasLeft?: boolean;
}

/** `campaignState(world)` returns the campaigns, and the shops that take part. */
const campaignState = shelf(() => ({campaigns: [] as Campaign[], registrations: [] as Registration[]}));

export const campaignsOf = (world: World) => campaignState(world).campaigns;

export const registrationsOf = (world: World, businessId: number) =>
  campaignState(world).registrations.filter(registration => registration.businessId === businessId);

const nowInSeconds = (world: World) => Math.floor(world.now() / 1000);

/** True if shops can register now. */
export const isOpen = (world: World, {regisStartTime, regisEndTime}: Campaign) =>
  regisStartTime <= nowInSeconds(world) && nowInSeconds(world) < regisEndTime;

export const hasBegun = (world: World, {campaignStartTime}: Campaign) => campaignStartTime <= nowInSeconds(world);

export function findCampaign(world: World, id: string): Campaign {
  const campaign = campaignsOf(world).find(candidate => candidate.id === id);
  if (!campaign) {
    throw new Refusal(404, `No campaign ${id}`);
  }
  return campaign;
}

/** The shop's relation to the campaign: "ACTIVE" for the server's CAMPAIGN_BUSINESS_RELATION_TYPE_ACTIVE. */
export function relationOf(world: World, {campaignId, hasLeft}: Registration) {
  const campaign = findCampaign(world, campaignId);
  if (hasLeft) {
    return 'DROPOUT';
  }
  if (campaign.campaignEndTime <= nowInSeconds(world)) {
    return 'EXPIRED';
  }
  return hasBegun(world, campaign) ? 'ACTIVE' : 'COMING_SOON';
}

export function register(world: World, businessId: number, campaignId: string): Registration {
  if (!isOpen(world, findCampaign(world, campaignId))) {
    throw new Refusal(409, 'The registration is over');
  }
  const before = registrationsOf(world, businessId).find(registration => registration.campaignId === campaignId);
  if (before?.hasLeft) {
    return Object.assign(before, {hasLeft: false});
  }
  if (before) {
    throw new Refusal(409, 'The shop takes part already');
  }
  const registration = {id: String(world.nextId()), businessId, campaignId, time: nowInSeconds(world)};
  campaignState(world).registrations.push(registration);
  return registration;
}

type Seed = {id: string; key: string; name: string; photo: string; startsInDays: number; recommendation?: string};

const seeds: Seed[] = [
  {id: '901', key: 'campaign-lunch', name: 'มื้อเที่ยงครึ่งราคา', photo: picture('🍛'), startsInDays: 3},
  {id: '902', key: 'campaign-friday', name: 'ส่งฟรีทุกวันศุกร์', photo: picture('🛵', '#dff5e3'), startsInDays: -2},
  {
    id: '903',
    key: 'campaign-noodles',
    name: 'เทศกาลก๋วยเตี๋ยว',
    photo: picture('🍜'),
    startsInDays: 5,
    recommendation: 'ร้านใกล้คุณที่เข้าร่วมขายได้มากขึ้น 20%',
  },
];

/** Adds three campaigns, whose registration is open for a week. */
export function announceCampaigns(world: World) {
  const now = nowInSeconds(world);
  for (const {startsInDays, ...seed} of seeds) {
    const start = now + startsInDays * DAY;
    campaignsOf(world).push({
      ...seed,
      regisStartTime: now - 7 * DAY,
      regisEndTime: now + 7 * DAY,
      campaignStartTime: start,
      campaignEndTime: start + 30 * DAY,
    });
  }
}
