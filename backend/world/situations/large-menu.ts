/*
 * Replaces the menu of shop 1001 with every combination of a dish and an ingredient. The 25 dishes
 * become groups, and each of the 40 ingredients makes one item in every group, which gives 1000
 * items. Removing the last group then leaves 24 groups with 960 items, and 40 items without a
 * group. A change to the length of either list makes the title's numbers wrong.
 */
import {menuOf} from '../menus';
import type {Situation} from '../world';

/**
 * The names in both languages. The dish tuples below spread it, so their first two fields are the
 * same pair.
 */
type Part = [thai: string, english: string];

/** `sign`: the emoji of the picture. `options`: "s" for spiciness, "e" for extras. */
const dishes: [...Part, price: number, sign: string, options?: string][] = [
  ['ข้าวผัด', 'Fried rice', 60, '🍛', 'se'],
  ['ข้าวกะเพรา', 'Rice with basil', 65, '🍛', 'se'],
  ['ผัดไทย', 'Pad thai', 80, '🍜', 's'],
  ['ผัดซีอิ๊ว', 'Noodles in soy sauce', 70, '🍜', 'e'],
  ['ราดหน้า', 'Noodles in gravy', 70, '🍲'],
  ['ก๋วยเตี๋ยวน้ำใส', 'Clear noodle soup', 55, '🍜'],
  ['ก๋วยเตี๋ยวต้มยำ', 'Tom yum noodles', 60, '🍜', 's'],
  ['เย็นตาโฟ', 'Pink noodle soup', 65, '🍜', 's'],
  ['ต้มยำ', 'Tom yum', 150, '🦐', 's'],
  ['ต้มข่า', 'Coconut soup', 140, '🍲', 's'],
  ['ต้มจืด', 'Clear soup', 90, '🥣'],
  ['แกงเขียวหวาน', 'Green curry', 120, '🍲', 's'],
  ['แกงเผ็ด', 'Red curry', 120, '🍲', 's'],
  ['แกงส้ม', 'Sour curry', 110, '🍲', 's'],
  ['พะแนง', 'Phanaeng curry', 125, '🍲', 's'],
  ['ผัดพริกแกง', 'Stir-fried curry paste', 95, '🥘', 's'],
  ['ผัดขิง', 'Stir-fried ginger', 90, '🥘'],
  ['ผัดผักรวม', 'Stir-fried vegetables', 85, '🥬'],
  ['กระเทียมพริกไทย', 'Garlic and pepper', 95, '🥘', 'e'],
  ['ยำ', 'Spicy salad', 85, '🥗', 's'],
  ['ลาบ', 'Larb', 80, '🥗', 's'],
  ['น้ำตก', 'Nam tok salad', 85, '🥗', 's'],
  ['ข้าวต้ม', 'Rice soup', 55, '🥣'],
  ['โจ๊ก', 'Rice porridge', 50, '🥣'],
  ['สุกี้แห้ง', 'Dry suki', 75, '🥘'],
];

/**
 * The position in this list also sets the surcharge, so moving an ingredient changes the prices of
 * its dishes.
 */
const ingredients: Part[] = [
  ['หมู', 'pork'],
  ['หมูสับ', 'minced pork'],
  ['หมูกรอบ', 'crispy pork'],
  ['หมูแดง', 'red pork'],
  ['หมูเด้ง', 'pork balls'],
  ['หมูยอ', 'pork sausage'],
  ['คอหมูย่าง', 'grilled pork neck'],
  ['ซี่โครงหมู', 'pork ribs'],
  ['ไก่', 'chicken'],
  ['ไก่กรอบ', 'crispy chicken'],
  ['อกไก่', 'chicken breast'],
  ['น่องไก่', 'chicken leg'],
  ['เนื้อ', 'beef'],
  ['เนื้อสับ', 'minced beef'],
  ['เนื้อตุ๋น', 'stewed beef'],
  ['เอ็นแก้ว', 'beef tendon'],
  ['เป็ดย่าง', 'roast duck'],
  ['กุ้ง', 'shrimps'],
  ['กุ้งแม่น้ำ', 'river prawns'],
  ['กุ้งแห้ง', 'dried shrimps'],
  ['ปลาหมึก', 'squid'],
  ['ปลากะพง', 'sea bass'],
  ['ปลาทู', 'mackerel'],
  ['ปลาแซลมอน', 'salmon'],
  ['ปลาเค็ม', 'salted fish'],
  ['หอยลาย', 'clams'],
  ['หอยแมลงภู่', 'mussels'],
  ['หอยนางรม', 'oysters'],
  ['ปู', 'crab'],
  ['ปูอัด', 'crab sticks'],
  ['ทะเลรวม', 'mixed seafood'],
  ['ลูกชิ้น', 'meatballs'],
  ['ไส้กรอก', 'sausages'],
  ['ไข่', 'eggs'],
  ['ไข่เค็ม', 'salted eggs'],
  ['เต้าหู้', 'tofu'],
  ['เต้าหู้ไข่', 'egg tofu'],
  ['เห็ดรวม', 'mushrooms'],
  ['เห็ดหอม', 'shiitake'],
  ['วุ้นเส้น', 'glass noodles'],
];

const situation: Situation = {
  title: "A large menu: Somchai's Kitchen has 960 dishes in 24 groups, and 40 dishes without one",
  arrange(world) {
    // The surcharge goes from 0 to 35 in steps of 5 and starts again at every eighth ingredient.
    // Fried rice costs 60 with pork (index 0), 95 with pork ribs (index 7), 60 again with chicken
    // (index 8), and 65 with shrimps (index 17). Picture and options are those of the dish,
    // whatever the ingredient. The Thai names are joined without a space, the English ones by
    // "with".
    const menu = menuOf(
      1001,
      dishes.map(([thai, english, price, sign, options]) => [
        thai,
        english,
        ingredients.map(([ingredientThai, ingredientEnglish], index) => [
          thai + ingredientThai,
          `${english} with ${ingredientEnglish}`,
          price + 5 * (index % 8),
          sign,
          options,
        ]),
      ]),
    );
    // Without the last group, its dishes are on the menu without a group.
    menu.groups.pop();
    // Takes the place of the whole earlier menu, including any changes made to it.
    world.menus.set(1001, menu);
  },
};

export default situation;
