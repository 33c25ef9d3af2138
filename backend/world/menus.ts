import {type Names, names} from './businesses';
import {type Card, cards, optionCards} from './menuCards';
import type {MenuDiscount} from './menuDiscounts';
import {type Picture, picture, pictureOf} from './picture';

export type Availability = 'AVAILABLE' | 'SOLD_OUT_TODAY' | 'SUSPENDED';

export interface Choice {
  id: string;
  /** Name of the choice in orders and their edits. */
  code: string;
  name: Names;
  additionalPrice: number;
  selfPickupPrice: number | null;
  offlinePrice: number | null;
  status: Availability;
}

/** An option of items: "Spiciness", "Toppings". */
export interface Option {
  id: string;
  restaurantId: number;
  code: string;
  name: Names;
  type: 'RADIO' | 'CHECKBOX';
  min: number;
  max: number;
  values: Choice[];
}

export interface MenuItem {
  id: string;
  restaurantId: number;
  name: Names;
  description: Names;
  price: number;
  selfPickupPrice: number | null;
  offlinePrice: number | null;
  deliveryAvailable: boolean;
  selfPickupAvailable: boolean;
  offlineAvailable: boolean;
  optionIds: string[];
  menuStatus: Availability | 'TERMINATED';
  recommended: boolean;
  hideFromKelvra: boolean;
  nonVat: boolean;
  image: Picture | null;
  /** Marts only: "6 x 330 ml". */
  unit: {unitId: string; unitCount: number; unitSize: number} | null;
  /** Id of the partner's preset from which the item was created. */
  partnerItemId: string | null;
  /** Only the platform can change the item. */
  isLocked: boolean;
  /** The platform has set the item's selling hours, so staff can't switch it on or off. */
  hasSetHours: boolean;
}

export interface MenuGroup {
  id: string;
  restaurantId: number;
  name: Names;
  recommended: boolean;
  useSellingTime: boolean;
  startSellingTime: number;
  endSellingTime: number;
  /** Items in the order in which customers see them. An item can be in several groups, or in none. */
  itemIds: string[];
  isLocked: boolean;
}

/** A place or service through which a restaurant sells, with its own prices: a market, say. */
export interface SalesChannel {
  id: string;
  restaurantId: number;
  name: string;
  type: 'CUSTOM' | 'ROAMLY';
  image: Picture | null;
  prices: {itemId: string; price: number; active: boolean}[];
}

export interface Menu {
  groups: MenuGroup[];
  items: MenuItem[];
  options: Option[];
  discounts: MenuDiscount[];
  channels: SalesChannel[];
}

export const units = [
  {unitId: '1', name: names('กรัม', 'gram'), abbrName: names('ก.', 'g')},
  {unitId: '2', name: names('มิลลิลิตร', 'millilitre'), abbrName: names('มล.', 'ml')},
  {unitId: '3', name: names('ชิ้น', 'piece'), abbrName: names('ชิ้น', 'pc')},
];

const translations = new Map<string, string>();

/** The platform's translation into English. It only knows names from the world's menus. */
export const translate = (text: string) => translations.get(text.trim()) ?? '';

/** Also adds the name to `translations`. */
function translated(thai: string, english: string): Names {
  translations.set(thai, english);
  return names(thai, english);
}

export const plainItem = {
  description: names('', ''),
  selfPickupPrice: null,
  offlinePrice: null,
  deliveryAvailable: true,
  selfPickupAvailable: true,
  offlineAvailable: true,
  optionIds: [],
  menuStatus: 'AVAILABLE',
  recommended: false,
  hideFromKelvra: false,
  nonVat: false,
  image: null,
  unit: null,
  partnerItemId: null,
  isLocked: false,
  hasSetHours: false,
} satisfies Partial<MenuItem>;

export const plainGroup = {
  recommended: false,
  useSellingTime: false,
  startSellingTime: 0,
  endSellingTime: 0,
  isLocked: false,
} satisfies Partial<MenuGroup>;

/** Returns the menu with which a shop of this kind begins. */
export const makeMenu = (restaurantId: number, kind: keyof typeof cards): Menu => {
  const menu = menuOf(restaurantId, cards[kind]);
  if (kind === 'mart') {
    for (const item of menu.items) item.unit = {unitId: '3', unitCount: 1, unitSize: 1};
  }
  if (kind === 'restaurant') {
    const prices = menu.items.slice(0, 3).map(({id, price}) => ({itemId: id, price: price + 5, active: true}));
    menu.channels = [
      {id: `${restaurantId}71`, restaurantId, name: 'Roamly', type: 'ROAMLY', image: null, prices: []},
      {id: `${restaurantId}72`, restaurantId, name: 'ตลาดนัดวันศุกร์', type: 'CUSTOM', image: null, prices},
    ];
  }
  return menu;
};

const makeOption = (
  restaurantId: number,
  id: string,
  [thai, english, type, choices]: (typeof optionCards)[string],
): Option => ({
  id,
  restaurantId,
  code: english,
  name: translated(thai, english),
  type,
  // -1: no minimum.
  min: type === 'RADIO' ? 1 : -1,
  max: type === 'RADIO' ? 1 : choices.length,
  values: choices.map(([choiceThai, choiceEnglish, additionalPrice], index) => ({
    id: `${id}${index}`,
    code: choiceEnglish,
    name: translated(choiceThai, choiceEnglish),
    additionalPrice,
    selfPickupPrice: null,
    offlinePrice: null,
    status: 'AVAILABLE',
  })),
});

/**
 * Makes a menu from a card. All ids begin with the id of the business, so two branches never share an id. Then comes 7
 * for a sales channel, 8 for an option, 9 for a group, or the number of an item.
 */
export function menuOf(restaurantId: number, card: Card): Menu {
  // All options of the card's dishes. Each letter stands for an option: a dish with "se" has spiciness and extras.
  const dishesOfCard = card.flatMap(([_thai, _english, dishes]) => dishes);
  const letters = [...new Set(dishesOfCard.flatMap(([_thai, _english, _price, _sign, options = '']) => [...options]))];
  const menu: Menu = {groups: [], items: [], options: [], discounts: [], channels: []};
  const optionId = (letter: string) => `${restaurantId}8${letters.indexOf(letter)}`;

  for (const letter of letters) {
    const optionCard = optionCards[letter];
    if (optionCard) {
      menu.options.push(makeOption(restaurantId, optionId(letter), optionCard));
    }
  }
  for (const [groupIndex, [thai, english, dishes]] of card.entries()) {
    const items = dishes.map(([dishThai, dishEnglish, price, sign, options = ''], index): MenuItem => {
      const number = menu.items.length + index + 1;
      const id = `${restaurantId}${String(number).padStart(2, '0')}`;
      return {
        ...plainItem,
        id,
        restaurantId,
        name: translated(dishThai, dishEnglish),
        price,
        optionIds: [...options].map(optionId),
        recommended: number === 1,
        image: pictureOf(id, picture(sign)),
      };
    });
    menu.items.push(...items);
    menu.groups.push({
      ...plainGroup,
      id: `${restaurantId}9${groupIndex}`,
      restaurantId,
      name: translated(thai, english),
      recommended: groupIndex === 0,
      itemIds: items.map(({id}) => id),
    });
  }
  return menu;
}
