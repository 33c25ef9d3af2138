/*
 * Takes the first shop back to an early stage: not approved, in an area that opens soon, with two
 * dishes and no photos. Unlike on the first day, its groups, options and contact data stay.
 */
import {menuFor} from '../menuChanges';
import type {Situation} from '../world';

const situation: Situation = {
  title: 'A new shop: delivery opens soon in its area, and its checklist has only begun',
  arrange(world) {
    const [shop] = world.businesses;
    if (!shop) return;
    shop.menuApproved = false;
    shop.onboardingSuccess = false;
    shop.businessInformation.inOpenSoonServiceRegion = true;
    const menu = menuFor(world, shop.id);
    menu.items = menu.items.slice(0, 2);
    for (const item of menu.items) item.image = null;
    for (const group of menu.groups) {
      // Drops the ids of removed dishes, which would otherwise point to nothing. A group may end
      // up empty.
      group.itemIds = group.itemIds.filter(id => menu.items.some(item => item.id === id));
    }
  },
};

export default situation;
