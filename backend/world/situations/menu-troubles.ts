/*
 * Gives the dishes, groups and choices of shop 1001 one trouble each. Dishes are picked by their
 * position in the menu, so a new order of the default menu would move the troubles to other
 * dishes.
 */
import {menuFor} from '../menuChanges';
import type {Situation} from '../world';

const situation: Situation = {
  title: 'A menu with everything: locked, sold out, without photo or group, with an option that ran out',
  arrange(world) {
    const menu = menuFor(world, 1001);
    const [basil, shrimps, padThai, gravy, garlic, ...others] = menu.items;
    const [plates, soups] = menu.groups;
    const [spiciness] = menu.options;
    // Checked before the first change, so the menu gets all troubles or none.
    if (!basil || !shrimps || !padThai || !gravy || !garlic || !plates || !soups || !spiciness) return;
    for (const choice of spiciness.values) choice.status = 'SOLD_OUT_TODAY';
    shrimps.menuStatus = 'SOLD_OUT_TODAY';
    padThai.menuStatus = 'SUSPENDED';
    gravy.isLocked = true;
    // With set hours, staff can't switch the dish on.
    garlic.hasSetHours = true;
    garlic.menuStatus = 'SUSPENDED';
    soups.isLocked = true;
    for (const item of others.slice(-3)) {
      item.image = null;
      // The dish stays in `menu.items`; only the groups forget it.
      for (const group of menu.groups) group.itemIds = group.itemIds.filter(id => id !== item.id);
    }
    // Minutes since midnight: 600 to 840, so from 10:00 to 14:00.
    Object.assign(plates, {useSellingTime: true, startSellingTime: 10 * 60, endSellingTime: 14 * 60});
  },
};

export default situation;
