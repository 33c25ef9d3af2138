/*
 * Strips the first shop of its approval, opening hours, address, phone numbers and whole menu.
 * `Object.assign` changes the existing objects in place, so fields that aren't listed, such as the
 * owner, stay.
 */
import {menuFor} from '../menuChanges';
import type {Situation} from '../world';

const situation: Situation = {
  title: 'The first day: a restaurant has only its name, and is led to its first order',
  arrange(world) {
    const [shop] = world.businesses;
    if (!shop) return;
    shop.menuApproved = false;
    shop.onboardingSuccess = false;
    Object.assign(shop.businessInformation, {
      workingHours: [],
      contact: {
        address: {streetAddress: null, hint: null, zipcode: null},
        phoneNumbers: [],
        email: shop.businessInformation.owner.email,
      },
    });
    Object.assign(menuFor(world, shop.id), {groups: [], items: [], options: []});
  },
};

export default situation;
