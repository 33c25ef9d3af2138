/*
 * Tries the rules for storing discounts and promotions on shop 1001 of one situation. It first
 * picks suitable promotions from that shop, then provokes the refusals one after another. All
 * steps share one world, so what an accepted call stores is there for the next ones.
 */
import {menuFor} from './menuChanges';
import {addDiscount, keepDiscount} from './menuDiscounts';
import {keepDeliveryPromotion, keepOrderDiscount, promotionsOf} from './promotions';
import {createWorld} from './world';

const DAY = 86_400_000;

test('the platform refuses overlapping discounts, too small quotas and too many promotions', () => {
  const world = createWorld('many-promotions');
  const menu = menuFor(world, 1001);
  const {orderDiscounts, delivery} = promotionsOf(world, 1001);
  const [discount] = menu.discounts.filter(({itemId}) => itemId === menu.items[1]?.id);
  const running = orderDiscounts.filter(({isOn}) => isOn).length;
  const used = delivery.find(({claim}) => claim > 0);
  if (!discount?.endDate || !used) throw new Error('The situation has changed');

  expect(() => addDiscount(world, menu, discount.itemId, discount)).toThrow('already has a discount at that time');
  // Starts a millisecond after the other discount ends, so the two don't overlap.
  const later = {...discount, startDate: discount.endDate + 1, endDate: discount.endDate + DAY};
  expect(addDiscount(world, menu, discount.itemId, later).id).not.toBe(discount.id);
  expect(() => keepDiscount(world, menu, {...discount, discountAmount: 101})).toThrow('less than or equal 100');
  expect(() => keepDeliveryPromotion(world, 1001, {...used, quota: used.claim - 1})).toThrow(`${used.claim} uses`);

  const waiting = orderDiscounts.filter(({isOn}) => !isOn);
  const turnOn = () => waiting.forEach(promotion => keepOrderDiscount(world, 1001, {...promotion, isOn: true}));
  // Each promotion is stored before the next is checked, so those before the refused one stay on.
  expect(turnOn).toThrow('No more than 20');
  // The limit is 20, but one of these 21 discounts has already ended.
  expect(orderDiscounts.filter(({isOn}) => isOn)).toHaveLength(21);
  // Counted before `turnOn`, so the shop began below the limit.
  expect(running).toBeLessThan(20);
});
