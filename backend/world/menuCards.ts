/*
 * Holds starter menus as nested tuples: a card lists groups, each group ends in its dishes, and a
 * dish may end in a string of option letters. Those letters point into one shared table, so a
 * change to an entry there reaches each dish that carries its letter, on whichever card. Fields
 * are told apart by position alone: Thai and English names are both plain strings, so swapping
 * them still compiles.
 */
import type {Option} from './menus';

// Cards describe the first menus of the shops in short. `menuOf` makes menus of them.

/** `sign`: the emoji for the dish's picture. `options`: letters of `optionCards`. */
type Dish = [thai: string, english: string, price: number, sign: string, options?: string];
/** The groups of a menu, with their dishes. */
export type Card = [thai: string, english: string, dishes: Dish[]][];

/** Options by the letters that dishes have in their last field: s spiciness, e extras, r rice, w sweetness. */
export const optionCards: Record<
  string,
  [thai: string, english: string, type: Option['type'], choices: [string, string, number][]]
> = {
  s: [
    'ความเผ็ด',
    'Spiciness',
    'RADIO',
    [
      ['ไม่เผ็ด', 'Not spicy', 0],
      ['เผ็ดน้อย', 'A little', 0],
      ['เผ็ดมาก', 'Very spicy', 0],
    ],
  ],
  e: [
    'เพิ่มท็อปปิ้ง',
    'Extras',
    'CHECKBOX',
    [
      ['ไข่ดาว', 'Fried egg', 10],
      ['ไข่เจียว', 'Omelette', 15],
      ['หมูกรอบ', 'Crispy pork', 30],
    ],
  ],
  r: [
    'ปริมาณข้าว',
    'Rice',
    'RADIO',
    [
      ['ธรรมดา', 'Normal', 0],
      ['พิเศษ', 'Large', 10],
    ],
  ],
  w: [
    'ความหวาน',
    'Sweetness',
    'RADIO',
    [
      ['หวานน้อย', 'Less sweet', 0],
      ['หวานปกติ', 'Normal', 0],
    ],
  ],
};

/**
 * The letters combine: `se` gives the basil pork both spiciness and extras, while the noodles in
 * gravy have no fifth field and so no options. The type of `optionCards` accepts any string as
 * key, so the compiler doesn't notice a letter that has no entry.
 */
const restaurantCard: Card = [
  [
    'อาหารจานเดียว',
    'One-plate dishes',
    [
      ['ข้าวกะเพราหมูสับ', 'Rice with basil pork', 65, '🍛', 'se'],
      ['ข้าวผัดกุ้ง', 'Fried rice with shrimps', 80, '🍤', 'e'],
      ['ผัดไทยกุ้งสด', 'Pad thai with shrimps', 90, '🍜', 's'],
      ['ราดหน้าหมู', 'Noodles in gravy with pork', 70, '🍲'],
      ['ข้าวหมูกระเทียม', 'Rice with garlic pork', 65, '🥘', 'e'],
    ],
  ],
  [
    'ต้มและแกง',
    'Soups and curries',
    [
      ['ต้มยำกุ้ง', 'Tom yum with shrimps', 150, '🦐', 's'],
      ['แกงเขียวหวานไก่', 'Green curry with chicken', 120, '🍲', 's'],
      ['ต้มจืดเต้าหู้หมูสับ', 'Clear soup with tofu and pork', 90, '🥣'],
    ],
  ],
  [
    'ยำและส้มตำ',
    'Salads',
    [
      ['ส้มตำไทย', 'Papaya salad', 55, '🥗', 's'],
      ['ยำวุ้นเส้น', 'Glass-noodle salad', 85, '🥗', 's'],
    ],
  ],
  [
    'เครื่องดื่ม',
    'Drinks',
    [
      ['ชาไทยเย็น', 'Thai iced tea', 45, '🧋', 'w'],
      ['น้ำมะนาว', 'Lime juice', 40, '🍋', 'w'],
      ['น้ำเปล่า', 'Water', 15, '💧'],
    ],
  ],
];

/**
 * This is the one card that uses `r`, so the rice sizes can change without touching other menus;
 * `w` is shared with the drinks of `restaurantCard`.
 */
const chickenRiceCard: Card = [
  [
    'ข้าวมันไก่',
    'Chicken rice',
    [
      ['ข้าวมันไก่ต้ม', 'Boiled chicken rice', 55, '🍗', 'r'],
      ['ข้าวมันไก่ทอด', 'Fried chicken rice', 60, '🍗', 'r'],
      ['ข้าวมันไก่ผสม', 'Mixed chicken rice', 70, '🍗', 'r'],
    ],
  ],
  [
    'กับข้าวและน้ำ',
    'Sides and drinks',
    [
      ['ไก่ต้มครึ่งตัว', 'Half a boiled chicken', 180, '🐔'],
      ['ซุปฟัก', 'Winter-melon soup', 25, '🥣'],
      ['น้ำเก๊กฮวย', 'Chrysanthemum tea', 25, '🌼', 'w'],
    ],
  ],
];

/**
 * No dish here has option letters, so code that reads the field must cope with undefined for a
 * whole card.
 */
const martCard: Card = [
  [
    'ของสด',
    'Fresh food',
    [
      ['ไข่ไก่ เบอร์ 1', 'Eggs, size 1', 59, '🥚'],
      ['กล้วยหอม', 'Bananas', 35, '🍌'],
      ['ผักบุ้งจีน', 'Morning glory', 20, '🥬'],
    ],
  ],
  [
    'ของใช้และเครื่องดื่ม',
    'Household and drinks',
    [
      ['น้ำดื่ม 1.5 ลิตร แพ็ก 6', 'Water 1.5 l, pack of 6', 65, '💧'],
      ['นมจืด 1 ลิตร', 'Milk 1 l', 52, '🥛'],
      ['ข้าวหอมมะลิ 5 กก.', 'Jasmine rice 5 kg', 215, '🍚'],
      ['น้ำยาล้างจาน', 'Washing-up liquid', 39, '🧴'],
    ],
  ],
];

/**
 * The beef burger's `e` brings the same egg, omelette and pork choices as the rice dishes in
 * `restaurantCard`. Extras meant for burgers alone need a letter of their own.
 */
const kitchenCard: Card = [
  [
    'เบอร์เกอร์',
    'Burgers',
    [
      ['เบอร์เกอร์เนื้อ', 'Beef burger', 129, '🍔', 'e'],
      ['เบอร์เกอร์ไก่กรอบ', 'Crispy chicken burger', 109, '🍔'],
    ],
  ],
  [
    'ของทอด',
    'Fried snacks',
    [
      ['เฟรนช์ฟรายส์', 'French fries', 59, '🍟'],
      ['นักเก็ตไก่ 6 ชิ้น', 'Chicken nuggets, 6 pieces', 69, '🍗'],
    ],
  ],
];

/**
 * A card can be reached from other modules only through its key here. The arrays are handed out as
 * they are, not copied, so code that changed one would change it for later readers too.
 */
export const cards = {restaurant: restaurantCard, chickenRice: chickenRiceCard, mart: martCard, kitchen: kitchenCard};
