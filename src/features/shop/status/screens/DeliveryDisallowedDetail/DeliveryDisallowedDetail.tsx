import {useEffect, useLayoutEffect, useState} from 'react';
import {StyleSheet} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import type {Screen} from '@/base/screen';
import {setUnleashContext} from '@/config/flagClient';
import {isFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {onLogoutPress} from '@/shared/account/onLogoutPress';
import {Overdue} from '@/shared/shop/Overdue';
import {selectHasOtherShops} from '@/shared/shop/useBranchManagementEnabled';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {AppButton} from '@/ui/AppButton';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveWhenOver} from '@/ui/useLeaveWhenOver';
import {usePreventLeaving} from '@/ui/usePreventLeaving';
import {disallowedTracker} from './disallowedTracker';
import {SuspensionNotice} from './SuspensionNotice';
import {useSuspension} from './useSuspension';

/** Covers the pages of a shop that the platform has suspended from delivery, and says why. */
const DeliveryDisallowedDetail: Screen = ({navigation}) => {
  const dispatch = useAppDispatch();
  // True if the user has several shops in the present mode of the app: restaurants, or cloud kitchens. `hasOtherShops`
  // counts the shops of both modes.
  const isChain = useAppSelector(businessSelectors.isChain);
  // The shop as it was when the page opened. Notifications about other shops may change the store later.
  const [{business, hasOtherShops}] = useState(() => {
    const state = getStore().getState();
    return {business: state.restaurant.value, hasOtherShops: selectHasOtherShops(state)};
  });
  const {reason, showsDebt, askIfOver} = useSuspension(business);
  const reasonDetail = reason?.reasonDetail ?? undefined;
  const allowLeaving = usePreventLeaving(!hasOtherShops, {allowsForward: true});
  const leave = useLeaveScreen();
  useLeaveWhenOver(askIfOver, () => {
    allowLeaving();
    leave();
  });
  useLeaveShopOnClose(business?.id, hasOtherShops);

  useLayoutEffect(() => {
    navigation.setOptions({headerShown: hasOtherShops, gestureEnabled: false});
  }, [navigation, hasOtherShops]);

  useEffect(() => {
    if (showsDebt) disallowedTracker.impressOverdue(reasonDetail);
    else disallowedTracker.impressDeliveryDisallowed(reasonDetail);
  }, [showsDebt, reasonDetail]);

  return (
    <CustomSafeAreaView hasHeader={hasOtherShops} style={styles.page} testID="deliveryDisallowed_page">
      <ScrollView contentContainerStyle={styles.content}>
        {showsDebt ? (
          <Overdue
            business={business}
            onInvoice={() => disallowedTracker.clickInvoiceButton(reasonDetail)}
            onSupport={() => disallowedTracker.clickSupportButton(reasonDetail)}
          />
        ) : (
          <SuspensionNotice business={business} reason={reason} />
        )}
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
      // Feature flags can be on for single shops, and no shop is open now.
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
