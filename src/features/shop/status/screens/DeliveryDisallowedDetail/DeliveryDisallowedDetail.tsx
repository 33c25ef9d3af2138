import {useEffect, useLayoutEffect, useState} from 'react';
import {StyleSheet} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {setUnleashContext} from '@/config/flagClient';
import {isFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {onLogoutPress} from '@/shared/account/onLogoutPress';
import {blockingReason, isGpOverdue, mustBlockPages} from '@/shared/shop/deliveryDisallowed';
import {Overdue, StopNotice, SupportButton} from '@/shared/shop/Overdue';
import {actionsRestaurantDelivery} from '@/shared/shop/operations/restaurantDelivery';
import {selectHasOtherShops} from '@/shared/shop/useBranchManagementEnabled';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {reloadBusiness} from '@/store/operations/reloadBusiness';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {openOutside} from '@/ui/alertIfDeviceFails';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Orange, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveWhenOver} from '@/ui/useLeaveWhenOver';
import {usePreventLeaving} from '@/ui/usePreventLeaving';
import {disallowedTracker} from './disallowedTracker';

/** Covers the pages of a shop that the platform has suspended from delivery, and says why. */
const DeliveryDisallowedDetail: Screen = ({navigation}) => {
  const dispatch = useAppDispatch();
  // Only counts the shops of the app's present mode. `hasOtherShops` counts all.
  const isChain = useAppSelector(businessSelectors.isChain);
  // The shop as it was when the page opened. Notifications about other shops may change the store later.
  const [{business, hasOtherShops}] = useState(() => {
    const state = getStore().getState();
    return {business: state.restaurant.value, hasOtherShops: selectHasOtherShops(state)};
  });
  const [reason, setReason] = useState(() => blockingReason(getStore().getState().restaurantDelivery.value));
  // Read from the store, since the debt may be loaded after the page has opened.
  const isPaymentOverdue = useAppSelector(({restaurant: {value: managedShop}}) => {
    const isStillManaged = managedShop?.id === business?.id;
    return isGpOverdue(isStillManaged ? managedShop : business);
  });
  // After the payment, the page shows the debt until the platform lets the shop deliver again.
  const hasJustPaid = !isPaymentOverdue && !reason;
  const showsDebt = isPaymentOverdue || hasJustPaid;
  const reasonDetail = reason?.reasonDetail ?? undefined;
  const allowLeaving = usePreventLeaving(!hasOtherShops, {allowsForward: true});
  const leave = useLeaveScreen();
  useLeaveWhenOver(
    async () => {
      const shop = business && (await dispatch(reloadBusiness(business.id)));
      if (!shop) return false;
      if (!shop.businessInformation.deliveryDisallowed) return true;
      const record = await dispatch(actionsRestaurantDelivery.getRestaurantDeliveryDisallowedReason(shop.id));
      // The platform may block the shop for another reason by now. Without a reason, keep the last one.
      setReason(before => blockingReason(record) ?? before);
      return !mustBlockPages(record, shop);
    },
    () => {
      allowLeaving();
      leave();
    },
  );
  useLeaveShopOnClose(business?.id, hasOtherShops);

  useLayoutEffect(() => {
    navigation.setOptions({headerShown: hasOtherShops, gestureEnabled: false});
  }, [navigation, hasOtherShops]);

  useEffect(() => {
    if (showsDebt) disallowedTracker.impressOverdue(reasonDetail);
    else disallowedTracker.impressDeliveryDisallowed(reasonDetail);
  }, [showsDebt, reasonDetail]);

  const debt = (
    <Overdue
      business={business}
      onInvoice={() => disallowedTracker.clickInvoiceButton(reasonDetail)}
      onSupport={() => disallowedTracker.clickSupportButton(reasonDetail)}
    />
  );

  const {linkRef, actionRef} = reason ?? {};
  const suspension = (
    <>
      <StopNotice title={reason?.detail} body={reason?.action}>
        {linkRef ? (
          <AppText
            role="link"
            color={Orange[600]}
            onPress={() => {
              disallowedTracker.clickSeeMoreButton(reasonDetail);
              navigate('webview', {url: linkRef});
            }}
            testID="deliveryDisallowed_seeMore"
          >
            {t('account.deliveryDisallowed.seeDetail')}
          </AppText>
        ) : null}
      </StopNotice>
      {actionRef ? (
        <AppButton
          text={t('account.deliveryDisallowed.reopen')}
          onPress={() => {
            disallowedTracker.clickActionButton(reasonDetail);
            void openOutside(actionRef);
          }}
          testID="deliveryDisallowed_actionButton"
        />
      ) : null}
      {reason?.isShowContactCenterButton ? (
        <SupportButton
          onPress={() => {
            disallowedTracker.clickDeliveryDisallowedSupportButton(reasonDetail);
            startSalesforceChat({restaurant: business, useCase: 'GENERAL_INQUIRY'});
          }}
          testID="deliveryDisallowed_supportButton"
        />
      ) : null}
    </>
  );

  return (
    <CustomSafeAreaView hasHeader={hasOtherShops} style={styles.page} testID="deliveryDisallowed_page">
      <ScrollView contentContainerStyle={styles.content}>
        {showsDebt ? debt : suspension}
        {!isChain && (
          <AppButton
            mode="text"
            size="medium"
            text={t('settings.logout')}
            onPress={() => dispatch(onLogoutPress())}
            testID="deliveryDisallowed_logout"
          />
        )}
      </ScrollView>
    </CustomSafeAreaView>
  );
};

/** Leaves the shop when the page closes, if the user has other shops. */
function useLeaveShopOnClose(businessId: number | undefined, hasOtherShops: boolean) {
  const dispatch = useAppDispatch();
  useEffect(
    () => () => {
      // A notification may have opened another shop.
      const isStillManaged = getStore().getState().restaurant.value?.id === businessId;
      if (!hasOtherShops || !isStillManaged) return;
      if (!isFeatureFlagEnabled('dpq.omx-app.validate-delivery-disallowed-manualopen.allowed-version')) return;
      fireAndForget(setUnleashContext({userId: undefined}));
      dispatch(actionsRestaurant.reset());
    },
    [dispatch, businessId, hasOtherShops],
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {
    flexGrow: 1,
    alignSelf: 'center',
    justifyContent: 'center',
    width: '100%',
    maxWidth: 480,
    gap: Space.S12,
    padding: Space.S24,
  },
});

export default DeliveryDisallowedDetail;
