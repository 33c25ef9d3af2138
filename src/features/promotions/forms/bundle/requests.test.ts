/*
 * Checks how one form becomes two kinds of request: one for a suggested bundle and one for items
 * that staff chose. Both tests start from `set`, which has times in the middle of a day and no
 * `bundleId`.
 */
import {flagsOn} from '@/testing/session';
import {
  type CreateBundleState,
  mapCreateBundleStateToManualCreateBundleInput,
  mapCreateBundleUIToRequestBody,
} from './requests';

const set: CreateBundleState = {
  title: 'Set Rice and tea',
  description: '1x Rice\n1x Tea',
  price: 90,
  selfPickupPrice: 80,
  photoId: '7',
  discountType: 'SUGGESTED',
  discount: '25',
  startDate: new Date(2026, 4, 1, 15),
  endDate: new Date(2026, 4, 3, 9),
};

it('sends a suggested bundle with a discount in baht, and with whole days', () => {
  const {bundleId, menuItem, selfMenuPromotion} = mapCreateBundleUIToRequestBody(1001, set);
  // The shop's number isn't repeated inside the menu item, which gets 0.
  expect([bundleId, menuItem.restaurantId, menuItem.name?.english]).toEqual(['', 0, set.title]);
  // 1 May, 15:00 becomes the start of that day, and 3 May, 09:00 becomes its last millisecond.
  expect(selfMenuPromotion).toMatchObject({
    discountType: 'AMOUNT',
    discountAmount: 25,
    startDate: new Date(2026, 4, 1).getTime(),
    endDate: new Date(2026, 4, 4).getTime() - 1,
    noExpired: false,
  });
});

it('sends a bundle of chosen items without an end, and without English texts', () => {
  flagsOn.add('menu-bundle-correct-prefix');
  const stays = {...set, discountType: 'PERCENTAGE', endDate: undefined} as const;
  const input = mapCreateBundleStateToManualCreateBundleInput(1001, ['b', 'a'], stays);
  // Without an end date, `noExpired` is true and the request still has a date, the end of today.
  expect(input).toMatchObject({
    initialMenuItemIds: ['b', 'a'],
    menuItem: {restaurantId: 1001, name: {thai: set.title, english: ''}, description: {english: ''}},
    selfMenuPromotion: {discountType: 'PERCENTAGE', noExpired: true, endDate: new Date().setHours(23, 59, 59, 999)},
  });
});
