import {type ReactNode, useEffect, useLayoutEffect, useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import Svg, {Path} from 'react-native-svg';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {setUnleashContext} from '@/config/flagClient';
import {isFeatureFlagEnabled} from '@/config/flags';
import {links} from '@/device/links';
import {t} from '@/i18n/i18n';
import type {Screen} from '@/navigation/screen';
import {confirmLogout} from '@/shared/account/confirmLogout';
import {blockingReason, isGpOverdue} from '@/shared/shop/deliveryDisallowed';
import {isBranchManagementEnabled} from '@/shared/shop/useBranchManagementEnabled';
import {type SupportChat, startSalesforceChat} from '@/shared/support/supportChat';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {Gray, Orange, Red, Space} from '@/ui/tokens';
import {useHeldScreen} from '@/ui/useHeldScreen';
import {disallowedTracker} from './disallowedTracker';

/** Stands in front of the pages of a shop that the platform took off the delivery service, and says why. */
const DeliveryDisallowedDetail: Screen = ({navigation}) => {
  const dispatch = useAppDispatch();
  const isChain = useAppSelector(businessSelectors.isChain);
  // Checks of other shops, for their notifications, go on while this one is in front.
  const [{business, reason, hasOtherShops}] = useState(() => {
    const state = getStore().getState();
    const {restaurant, restaurantDelivery} = state;
    return {
      business: restaurant.value,
      reason: blockingReason(restaurantDelivery.value),
      hasOtherShops: isBranchManagementEnabled(state),
    };
  });
  // What the shop owes may be loaded only now.
  const isOverdue = useAppSelector(({restaurant: {value}}) =>
    isGpOverdue(value?.id === business?.id ? value : business),
  );
  const reasonDetail = reason?.reasonDetail ?? undefined;
  useHeldScreen(!hasOtherShops, {letsOn: true});
  useLeavingShop(business?.id, hasOtherShops);

  useLayoutEffect(() => {
    navigation.setOptions({headerShown: hasOtherShops, gestureEnabled: false});
  }, [navigation, hasOtherShops]);

  useEffect(() => {
    if (isOverdue) disallowedTracker.impressOverdue(reasonDetail);
    else disallowedTracker.impressDeliveryDisallowed(reasonDetail);
  }, [isOverdue, reasonDetail]);

  const openChat = (chat: SupportChat) => startSalesforceChat({restaurant: business, ...chat});

  const overdue = (
    <>
      <Texts title={t('overdue.header')} body={t('overdue.description')} />
      <AppButton
        text={t('overdue.invoice')}
        onPress={() => {
          disallowedTracker.clickInvoiceButton(reasonDetail);
          navigate('finance', {path: '/debt'});
        }}
        testID="manageBranch_overdue"
      />
      <SupportButton
        onPress={() => {
          disallowedTracker.clickSupportButton(reasonDetail);
          openChat({});
        }}
        testID="overdue_supportButton"
      />
    </>
  );

  const {linkRef, actionRef} = reason ?? {};
  const suspended = (
    <>
      <Texts title={reason?.detail} body={reason?.action}>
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
      </Texts>
      {actionRef ? (
        <AppButton
          text={t('account.deliveryDisallowed.reopen')}
          onPress={() => {
            disallowedTracker.clickActionButton(reasonDetail);
            void execPromise(links.open(actionRef));
          }}
          testID="deliveryDisallowed_actionButton"
        />
      ) : null}
      {reason?.isShowContactCenterButton ? (
        <SupportButton
          onPress={() => {
            disallowedTracker.clickDeliveryDisallowedSupportButton(reasonDetail);
            openChat({useCase: 'GENERAL_INQUIRY'});
          }}
          testID="deliveryDisallowed_supportButton"
        />
      ) : null}
    </>
  );

  return (
    <CustomSafeAreaView hasHeader={hasOtherShops} style={styles.page} testID="deliveryDisallowed_page">
      <ScrollView contentContainerStyle={styles.content}>
        <Icon name="Alert" width={60} height={60} color={Red[600]} style={[styles.icon]} />
        {isOverdue ? overdue : suspended}
        {!isChain && (
          <AppButton
            mode="text"
            size="medium"
            text={t('settings.logout')}
            onPress={() => dispatch(confirmLogout())}
            testID="deliveryDisallowed_logout"
          />
        )}
      </ScrollView>
    </CustomSafeAreaView>
  );
};

/** Who goes back to the other shops leaves this one, as from its home. */
function useLeavingShop(businessId: number | undefined, hasOtherShops: boolean) {
  const dispatch = useAppDispatch();
  useEffect(
    () => () => {
      // A notification can lead from here into another shop.
      const isStillChosen = getStore().getState().restaurant.value?.id === businessId;
      if (!hasOtherShops || !isStillChosen) return;
      if (!isFeatureFlagEnabled('dpq.omx-app.validate-delivery-disallowed-manualopen.allowed-version')) return;
      void execPromise(setUnleashContext({userId: undefined}));
      dispatch(actionsRestaurant.reset());
    },
    [dispatch, businessId, hasOtherShops],
  );
}

type TextsProps = {title?: string | null; body?: string | null; children?: ReactNode};

const Texts = ({title, body, children}: TextsProps) => (
  <View style={styles.texts}>
    <AppText role="heading" fontWeight="Bold" fontSize="S20" textAlign="center">
      {title}
    </AppText>
    <AppText fontSize="S16" color={Gray[550]} textAlign="center">
      {body}
    </AppText>
    {children}
  </View>
);

const SupportButton = ({onPress, testID}: {onPress: () => void; testID: string}) => (
  <AppButton mode="flat" text={t('call_support')} startIcon={<Headphones />} onPress={onPress} testID={testID} />
);

const Headphones = () => (
  <Svg width={24} height={24} viewBox="0 0 24 24" fill="none" aria-hidden>
    <Path
      d="M4.5 15v-3a7.5 7.5 0 0 1 15 0v3M4.5 14H7v5H5.5a1 1 0 0 1-1-1zM19.5 14H17v5h1.5a1 1 0 0 0 1-1zM19 19c0 1.5-1.5 2-3.5 2H13"
      stroke={Gray[700]}
      strokeWidth={1.6}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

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
  icon: {alignSelf: 'center'},
  texts: {alignItems: 'center', gap: Space.S8, marginBottom: Space.S12},
});

export default DeliveryDisallowedDetail;
