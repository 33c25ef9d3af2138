/*
 * Arranges a shop that has a reward card and members at different stages. The card is stored
 * first, then the sign-ups, visits and redemption run through `world.ago`, which dates them in the
 * past. If the world has no business, nothing is arranged.
 */
import {picture, pictureOf} from '../picture';
import {rewardCards} from '../rewardCards';
import {earn, redeem, signUp, takeCode} from '../rewardMembers';
import type {Situation, World} from '../world';

/**
 * In minutes, the unit that `world.ago` takes.
 */
const DAY = 24 * 60;

/** Adds more than a page of members, and a regular customer with two pages of visits and a code to redeem. */
function signCustomersUp(world: World, shopId: number) {
  for (let number = 1; number <= 24; number++) {
    // Number 7 gets the phone number 0890000007 and signed up seven days ago.
    world.ago(number * DAY, () =>
      signUp(world, shopId, `08900000${String(number).padStart(2, '0')}`, `ลูกค้า ${number}`),
    );
  }
  const regular = world.ago(60 * DAY, () => signUp(world, shopId, '081-111-2222', 'Somsri Jaidee'));
  Object.assign(regular, {gender: 'FEMALE', birthDate: '1990-04-13'});
  // Counts down, so that the visits are recorded from the oldest to yesterday's.
  for (let days = 30; days > 0; days--) {
    world.ago(days * DAY, () => earn(world, shopId, regular.phoneNumber, 50));
  }
  world.ago(DAY, () => redeem(world, shopId, takeCode(world, shopId, regular)));
  // Taken at the present time and not redeemed, so this code stays open.
  takeCode(world, shopId, regular, '123456');
}

const situation: Situation = {
  title: 'A shop with the point-of-sale service and a reward card; 081-111-2222 has one, and the code 123456',
  arrange(world) {
    const [shop] = world.businesses;
    if (!shop) return;
    shop.posEnabled = true;
    rewardCards(world).set(shop.id, {
      bahtToPointRatio: 25,
      welcomeBonus: 5,
      crmFeatured: true,
      qrcode: `https://cards.example/${shop.id}`,
      cover: pictureOf('card-cover', picture('🍛')),
    });
    signCustomersUp(world, shop.id);
  },
};

export default situation;
