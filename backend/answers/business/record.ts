/*
 * Turns a stored business into the nested record that the app reads, for both the GraphQL and the
 * REST answers. It combines the shop's own fields with its namespace and menu from the world, its
 * billing information, and fixed values for features that don't vary here. The delivery status is
 * worked out anew on each call and isn't stored.
 */
import type {Business} from '../../world/businesses';
import {billingOf} from '../../world/money';
import type {World} from '../../world/world';
import {statusNow} from './deliveryStatus';

/** The shop's services, such as pickup, and its notification settings. */
export const dpqInformation = (business: Business) => ({
  menuApproved: business.menuApproved,
  pickupAvailable: business.pickupAvailable,
  deliveryAvailable: true,
  dineInAvailable: business.dineInAvailable,
  pickupInformation: {available: business.pickupAvailable},
  dineInInformation: {available: business.dineInAvailable},
  notificationSettings: {continuousVoiceNotificationEnabled: business.continuousVoiceNotification},
  suggestBasketSizes: [],
  maxGoodsValue: null,
});

/** Returns a business as the app reads it. */
export function businessRecord(world: World, business: Business) {
  const {businessInformation: information} = business;
  // Without a matching namespace this is undefined, and the `&&` below then leaves the field
  // undefined instead of failing on `namespace.id`.
  const namespace = world.namespaces.find(({id}) => id === business.namespaceId);
  // The spread of `information` makes a shallow copy, so replacing `branch` with null doesn't
  // touch the stored shop. In `setting`, the fixed fields follow `posSetting` and so win over
  // fields of the same name. `menuAvailable` needs at least one item with the status AVAILABLE, so
  // a shop without a menu gets false. `gpSummary` falls back to a zero balance if there is no
  // unpaid fee.
  return {
    id: business.id,
    name: information.name.primary,
    branch: information.branch.primary,
    checker: information.checker,
    mxEnabled: business.mxEnabled,
    posEnabled: business.posEnabled,
    namespace: namespace && {id: namespace.id, name: namespace.name},
    posSubscription: {eligible: false, retention: false},
    dpqInformation: dpqInformation(business),
    // Null if the shop has no branch name: with a record, the app's form would require a name.
    businessInformation: {...information, branch: information.branch.primary ? information.branch : null},
    businessAttributes: {
      governmentMerchantAppEnabled: false,
      governmentHalfHalfEnabled: false,
      governmentYcydEnabled: false,
    },
    restaurantSetting: {
      setting: {
        ...business.posSetting,
        customRoleEnabled: business.posEnabled,
        inventoryEnabled: false,
        inventorySendEmail: false,
        inventoryEmails: [],
        inventorySendTime: null,
      },
      minimumPurchasePromotionEnabled: true,
    },
    showTodayOrder: true,
    onboardingSuccess: business.onboardingSuccess,
    cashCollection: true,
    menuApproved: business.menuApproved,
    menuAvailable: world.menus.get(business.id)?.items.some(({menuStatus}) => menuStatus === 'AVAILABLE') ?? false,
    squarePhoto: business.squarePhoto,
    deliveryStatus: statusNow(business, world.now()),
    businessSetting: business.businessSetting,
    businessState: {cancelAfterAcceptCount: business.cancelAfterAcceptCount},
    billingInfo: billingOf(business),
    barcodeServiceAvailability: 'ACTIVE',
    gpSummary: business.unpaidFee ?? {outstandingBalance: 0, dueTime: null},
    gpContracts: [
      {id: '1', startTime: Date.UTC(2024, 0, 1), endTime: null, type: 'DELIVERY', status: 'ACTIVE'},
      {id: '2', startTime: Date.UTC(2024, 0, 1), endTime: null, type: 'PICKUP', status: 'ACTIVE'},
    ],
  };
}
