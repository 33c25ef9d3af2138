/*
 * Forces every shop closed, without a near end, and turns on its `showPopupManualOpen` setting.
 * The earlier delivery status is replaced as a whole, not merged.
 */
import type {Situation} from '../world';

const situation: Situation = {
  title: 'Before opening: every shop stays closed until its staff say that it opens today',
  arrange(world) {
    for (const business of world.businesses) {
      business.businessSetting.showPopupManualOpen = true;
      business.deliveryStatus = {
        forceClose: true,
        forceOpen: false,
        allowedToPlaceOrder: false,
        // 1 January 2100: until further notice.
        forceStatusEndAt: 4_102_444_800_000,
      };
    }
  },
};

export default situation;
