/*
 * Shows the shop's services as boxes and turns presses into store actions. `useShopServices`
 * supplies the availability flags, and each flag decides the switch position and status text of
 * its box. A press on a switch goes to `handleSwitchPress`, which checks the permission and then
 * either shows an alert or calls one of the two callbacks made here. One callback saves
 * self-pickup, the other opens the chat for closing the shop. The switches hold no state of their
 * own: they change when the flags in the store change. An overdue shop sees `Overdue` in place of
 * the whole list.
 */
import {StyleSheet} from 'react-native';

import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {useIsPickupEligible} from '@/shared/menu/pickup';
import {PickupGpActivateTip} from '@/shared/menu/SelfPickupTip';
import {useIsGpOverdue} from '@/shared/shop/deliveryDisallowed';
import {Overdue} from '@/shared/shop/Overdue';
import {useShopServices} from '@/shared/shop/useShopServices';
import {startCloseShopChat} from '@/shared/support/startCloseShopChat';
import {useAppDispatch} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Saving} from '@/ui/Saving';
import {ScrollView} from '@/ui/ScrollView';
import {Spinner} from '@/ui/Spinner';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Column, Gray, Red, Space} from '@/ui/tokens';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {Waiting} from '@/ui/WaitingPage';

import {ServiceBox} from './ServiceBox';
import {confirmClosingForGood, handleSwitchPress, updatePickup} from './serviceSwitches';

/** The platform's services, such as delivery and self-pickup, and whether the shop takes part in them. */
export default function OMXService() {
  const dispatch = useAppDispatch();
  const business = useRestaurant();
  const {services, load, hasFailed} = useShopServices();
  const isOverdue = useIsGpOverdue();
  const hasPickup = useIsPickupEligible();
  // The promise settles after the save and, if that worked, the reload of the business, so it
  // covers both steps. The check for `business` is needed because this hook runs before the early
  // return below, when there may be no shop.
  const [switchPickup, isSaving] = useOneAtATime(async (isOn: boolean) => {
    if (business) await dispatch(updatePickup(business.id, isOn));
  });
  // Reached in two ways, both through the alert of `confirmClosingForGood`: from the text button
  // at the bottom, and from the delivery switch while delivery is on.
  const [openChatToClose, isChatOpening] = useOneAtATime(
    async () => business && dispatch(startCloseShopChat(business)),
  );
  // Has to stay above the `return null`, as do the other hooks, because React needs the same hooks
  // in the same order on each render.
  useLeaveUnless(business !== undefined);
  if (!business) return null;

  // Until the services are loaded, both flags are undefined, and `ServiceBox` renders nothing for
  // them. The title and the footer show regardless.
  const {deliveryAvailable, pickupAvailable} = services ?? {};
  // Passes no flags along: `handleSwitchPress` reads them from the store at the moment of the
  // press.
  const pressSwitch = (service: 'delivery' | 'pickup') =>
    dispatch(handleSwitchPress(service, {switchPickup, openChatToClose}));
  // Null and undefined give the text for a disabled service, but it isn't seen, since the box is
  // hidden for those values.
  const statusOf = (service: 'delivery' | 'pickup', isOn?: boolean | null) =>
    t(isOn ? `omxService.enable.${service}` : 'omxService.disable');
  return (
    <CustomSafeAreaView style={styles.screen}>
      <Saving visible={isSaving} />
      <Spinner visible={isChatOpening} />
      <ScrollView contentContainerStyle={styles.page}>
        {isOverdue ? (
          <Overdue business={business} />
        ) : (
          <>
            <AppText role="heading" fontSize="S16" fontWeight="Bold">
              {t('omxService.service_title', {name: business.businessInformation.name.primary ?? ''})}
            </AppText>
            {hasFailed && <TryAgainLine onPress={load} />}
            {!services && !hasFailed && <Waiting />}
            <ServiceBox
              serviceType="delivery"
              serviceName={t('omxService.service.delivery')}
              status={statusOf('delivery', deliveryAvailable)}
              enable={deliveryAvailable}
              onSwitch={() => pressSwitch('delivery')}
            />
            {hasPickup && (
              <ServiceBox
                serviceType="pickup"
                serviceName={t('omxService.service.pickup')}
                status={statusOf('pickup', pickupAvailable)}
                enable={pickupAvailable}
                onSwitch={() => pressSwitch('pickup')}
              />
            )}
            {business.businessAttributes?.governmentMerchantAppEnabled && (
              <ServiceBox
                serviceType="governmentCampaign"
                serviceName={t('omxService.service.governmentCampaign')}
                status={t('omxService.enable.governmentCampaign')}
                enable
              />
            )}
            <PickupGpActivateTip />
            <AppText color={Gray[550]}>{t('omxService.service_footer')}</AppText>
            <AppButton
              mode="text"
              onPress={() => dispatch(confirmClosingForGood(openChatToClose))}
              style={styles.close}
              testID="omxService_close"
              text={t('omxService.close')}
              textStyle={styles.closeText}
            />
          </>
        )}
      </ScrollView>
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, gap: Space.S12, padding: Space.S16},
  close: {alignSelf: 'flex-start', paddingHorizontal: 0},
  closeText: {color: Red[600]},
});
