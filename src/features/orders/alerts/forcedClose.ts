import {fireAndForget} from '@/base/fireAndForget';
import {isLoginConsentOpen, navigate} from '@/base/navigate';
import {isFeatureFlagEnabled} from '@/config/flags';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {playCreateOrderSound, stopForcedCloseSound} from '@/shared/alerts/orderSounds';
import {isOrderSoundEnabled, manualOpenSound} from '@/shared/alerts/soundFiles';
import {shouldShowDeliveryDisallowedDetail} from '@/shared/shop/deliveryDisallowed';
import {branchOfBusiness, getShopName} from '@/store/branchOfBusiness';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {consentReady} from '@/store/consentReady';
import {getStore} from '@/store/current';
import {actionsBranch} from '@/store/operations/branch';
import {reloadBusiness} from '@/store/operations/reloadBusiness';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {latestOf} from '@/store/useRestaurant';
import {type IncomingMessage, readId} from './orderEvent';

// The platform may close a shop. It then stays closed until staff open it by hand.

/** True if the platform keeps the shop closed, so that staff can't open it by hand. */
export const isOpeningForbidden = async (businessId?: number): Promise<boolean> =>
  isFeatureFlagEnabled('dpq.omx-app.validate-delivery-disallowed-manualopen.allowed-version') &&
  (await shouldShowDeliveryDisallowedDetail(businessId));

/** Called when the platform has closed a shop. Alerts staff, since they have to open it by hand: hence the name. */
export async function onManualOpen({data}: IncomingMessage) {
  const businessId = readId(data?.businessId);
  if (!businessId) return;
  const business = businessSelectors.allBusinessList(getStore().getState()).find(({id}) => id === businessId);
  if (business && !(await isOpeningForbidden(businessId))) alarmForcedClose(business);
  else stopForcedCloseSound();
}

function alarmForcedClose(business: Business) {
  if (isOrderSoundEnabled()) playCreateOrderSound();
  else manualOpenSound.play(false);
  showManualOpenNotice(business);
  // Otherwise the home says "open" until its next reload, which may take five minutes.
  fireAndForget(getStore().dispatch(reloadBusiness(business.id)));
}

/** Shows a notice that asks whether the shop opens today. A press opens the shop's home, where staff answer. */
export function showManualOpenNotice(business: Business) {
  const {dispatch, getState} = getStore();
  const openHome = () => {
    // `business` may be older than the forced closing.
    fireAndForget(dispatch(actionsRestaurant.set(latestOf(getState(), business))));
    dispatch(actionsBranch.update(branchOfBusiness(business)));
    // With a new `askedAt`, the home asks staff whether to open the shop, even if the home is already in front.
    navigate('manageBranch', {askedAt: Date.now()});
  };
  const openAfterConsent = async () => {
    if (await consentReady()) openHome();
  };
  dispatch(actionsNotification.setShowManualOpenNotification(true));
  dispatch(actionsNotification.removeManualOpenNotification(business.id));
  dispatch(
    actionsNotification.addManualOpenNotification({
      text: getShopName(getState(), business),
      data: {restaurantId: business.id},
      onPress: () => (isLoginConsentOpen() ? void openAfterConsent() : openHome()),
    }),
  );
}
