import type {Business} from '@/store/business';

// In the order on the screen.
export const WIFI_LIST = ['NO_WIFI', 'FREE_WIFI', 'PAID_WIFI'] as const;
export const SEATING_LIST = ['NONE', 'TINY', 'SMALL', 'MEDIUM', 'LARGE', 'EXTRA_LARGE'] as const;
export const PARKING_LIST = ['NO_PARKING', 'STREET', 'VALET', 'PARKING_LOT'] as const;
export const ALCOHOL_LIST = ['WINE', 'BEER', 'COCKTAILS', 'LIQUOR'] as const;

/** Questions with the answers "yes" and "no". `field`: the server's field. `textKey`: a part of the texts' keys. */
export const QUESTIONS = [
  {field: 'creditCardAccepted', textKey: 'credit'},
  {field: 'goodForGroups', textKey: 'group'},
  {field: 'goodForKids', textKey: 'kids'},
  {field: 'bookable', textKey: 'can_reserve'},
  {field: 'musicVenues', textKey: 'music'},
  {field: 'hotelRestaurant', textKey: 'lounge'},
  {field: 'petFriendly', textKey: 'pet'},
] as const;

type Answer = boolean | null | undefined;

export type ConvenienceForm = {[question in (typeof QUESTIONS)[number]['field']]: Answer} & {
  wifi?: string | null;
  /** A size, such as "TINY". */
  numberOfSeats?: string | null;
  parking?: string | null;
  servedAlcohols: string[];
  /** True if customers are asked whether they want plastic cutlery. */
  eco: Answer;
};

export const fillConvenienceForm = ({businessInformation: details}: Business): ConvenienceForm => ({
  wifi: details.wifi,
  numberOfSeats: details.numberOfSeats,
  parking: details.parking,
  creditCardAccepted: details.creditCardAccepted,
  goodForGroups: details.goodForGroups,
  goodForKids: details.goodForKids,
  bookable: details.bookable,
  musicVenues: details.musicVenues,
  hotelRestaurant: details.hotelRestaurant,
  petFriendly: details.petFriendly,
  servedAlcohols: details.servedAlcohols ?? [],
  eco: details.eco,
});

/** Ticks or unticks a kind of alcohol. */
export const checkAlcohol = (served: string[], kind: string) =>
  served.includes(kind) ? served.filter(each => each !== kind) : [...served, kind];
