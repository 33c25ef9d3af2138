import type {Business} from '@/store/business';

// In the order on the screen.
export const WIFI_LIST = ['NO_WIFI', 'FREE_WIFI', 'PAID_WIFI'] as const;
export const SEATING_LIST = ['NONE', 'TINY', 'SMALL', 'MEDIUM', 'LARGE', 'EXTRA_LARGE'] as const;
export const PARKING_LIST = ['NO_PARKING', 'STREET', 'VALET', 'PARKING_LOT'] as const;
export const ALCOHOL_LIST = ['WINE', 'BEER', 'COCKTAILS', 'LIQUOR'] as const;

/**
 * The questions with the answers "yes" and "no". `field`: the server's field. `text`: a part of the keys of the texts.
 */
export const QUESTIONS = [
  {field: 'creditCardAccepted', text: 'credit'},
  {field: 'goodForGroups', text: 'group'},
  {field: 'goodForKids', text: 'kids'},
  {field: 'bookable', text: 'can_reserve'},
  {field: 'musicVenues', text: 'music'},
  {field: 'hotelRestaurant', text: 'lounge'},
  {field: 'petFriendly', text: 'pet'},
] as const;

type Answer = boolean | null | undefined;

export type ConvenienceForm = {[question in (typeof QUESTIONS)[number]['field']]: Answer} & {
  wifi?: string | null;
  numberOfSeats?: string | null;
  parking?: string | null;
  servedAlcohols: string[];
  /** True if customers are asked whether they want plastic cutlery. */
  eco: Answer;
};

export const fillConvenienceForm = ({businessInformation: shop}: Business): ConvenienceForm => ({
  wifi: shop.wifi,
  numberOfSeats: shop.numberOfSeats,
  parking: shop.parking,
  creditCardAccepted: shop.creditCardAccepted,
  goodForGroups: shop.goodForGroups,
  goodForKids: shop.goodForKids,
  bookable: shop.bookable,
  musicVenues: shop.musicVenues,
  hotelRestaurant: shop.hotelRestaurant,
  petFriendly: shop.petFriendly,
  servedAlcohols: shop.servedAlcohols ?? [],
  eco: shop.eco,
});

export const checkAlcohol = (served: string[], kind: string) =>
  served.includes(kind) ? served.filter(one => one !== kind) : [...served, kind];
