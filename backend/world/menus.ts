import type {Names} from './businesses';
import {type Picture, picture, pictureOf} from './picture';

export type Availability = 'AVAILABLE' | 'SOLD_OUT_TODAY' | 'SUSPENDED';

export interface Choice {
  id: string;
  /** The name that orders and edits carry. */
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
  menuGroupIds: string[];
  optionIds: string[];
  menuStatus: Availability | 'TERMINATED';
  recommended: boolean;
  image: Picture | null;
  /** Marts only: "6 x 330 ml". */
  unit: {unitId: string; unitCount: number; unitSize: number} | null;
}

export interface MenuGroup {
  id: string;
  restaurantId: number;
  name: Names;
  recommended: boolean;
  useSellingTime: boolean;
  startSellingTime: number;
  endSellingTime: number;
}

export interface Menu {
  groups: MenuGroup[];
  items: MenuItem[];
  options: Option[];
}

export const units = [
  {unitId: '1', name: names('กรัม', 'gram'), abbrName: names('ก.', 'g')},
  {unitId: '2', name: names('มิลลิลิตร', 'millilitre'), abbrName: names('มล.', 'ml')},
  {unitId: '3', name: names('ชิ้น', 'piece'), abbrName: names('ชิ้น', 'pc')},
];

function names(thai: string, english: string): Names {
  return {primary: thai, thai, english};
}

type Dish = [thai: string, english: string, price: number, sign: string, options?: string];
type Card = [thai: string, english: string, dishes: Dish[]][];

/** Options by letter, as the dishes name them: s spiciness, e egg, r rice, w sweetness. */
const optionCards: Record<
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

export const cards = {restaurant: restaurantCard, chickenRice: chickenRiceCard, mart: martCard, kitchen: kitchenCard};

/** Ids start with the business's own, so that two branches never share one. */
export function makeMenu(restaurantId: number, kind: keyof typeof cards): Menu {
  const card = cards[kind];
  const letters = [
    ...new Set(card.flatMap(([, , dishes]) => dishes.flatMap(([, , , , options]) => [...(options ?? '')]))),
  ];
  const menu: Menu = {groups: [], items: [], options: []};
  const optionId = (letter: string) => `${restaurantId}8${letters.indexOf(letter)}`;

  for (const letter of letters) {
    const option = optionCards[letter];
    if (option) {
      const [thai, english, type, choices] = option;
      menu.options.push({
        id: optionId(letter),
        restaurantId,
        code: english,
        name: names(thai, english),
        type,
        min: type === 'RADIO' ? 1 : -1,
        max: type === 'RADIO' ? 1 : choices.length,
        values: choices.map(([choiceThai, choiceEnglish, additionalPrice], index) => ({
          id: `${optionId(letter)}${index}`,
          code: choiceEnglish,
          name: names(choiceThai, choiceEnglish),
          additionalPrice,
          selfPickupPrice: null,
          offlinePrice: null,
          status: 'AVAILABLE',
        })),
      });
    }
  }
  for (const [groupIndex, [thai, english, dishes]] of card.entries()) {
    const group: MenuGroup = {
      id: `${restaurantId}9${groupIndex}`,
      restaurantId,
      name: names(thai, english),
      recommended: groupIndex === 0,
      useSellingTime: false,
      startSellingTime: 0,
      endSellingTime: 0,
    };
    menu.groups.push(group);
    for (const [dishThai, dishEnglish, price, sign, options] of dishes) {
      const id = `${restaurantId}${String(menu.items.length + 1).padStart(2, '0')}`;
      menu.items.push({
        id,
        restaurantId,
        name: names(dishThai, dishEnglish),
        description: names('', ''),
        price,
        selfPickupPrice: null,
        offlinePrice: null,
        menuGroupIds: [group.id],
        optionIds: [...(options ?? '')].map(optionId),
        menuStatus: 'AVAILABLE',
        recommended: menu.items.length === 0,
        image: pictureOf(id, picture(sign)),
        unit: kind === 'mart' ? {unitId: '3', unitCount: 1, unitSize: 1} : null,
      });
    }
  }
  return menu;
}
