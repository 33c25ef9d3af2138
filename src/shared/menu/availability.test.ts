/*
 * Checks that a dish's own self-pickup flag counts only while the shop sells for self-pickup.
 */
import {i18n} from '@/i18n/i18n';
import {getAvailability} from './availability';

test.each([
  [true, true, 'Available'],
  [false, false, 'Available'],
  [false, true, 'Dine In'],
])(
  'the status of a self-pickup dish with delivery %s, in a shop without self-pickup %s, is "%s"',
  (...[isDelivered, lacksPickup, text]) => {
    // `getAvailability` translates when it is called, so the locale must be set first.
    i18n.locale = 'en';
    const dish = {
      availableStatus: 'AVAILABLE',
      isOptionSoldOut: false,
      deliveryAvailable: isDelivered,
      selfPickupAvailable: true,
    } as const;
    expect(getAvailability(dish, {checksRequiredOptions: true, lacksPickup}).text).toBe(text);
  },
);
