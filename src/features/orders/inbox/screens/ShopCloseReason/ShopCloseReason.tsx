/*
 * Shows whom to phone after a cancellation and what to say, then leads either to the page that
 * closes the shop for longer or back to the order list. The order is taken once, when the page
 * mounts. The business, the cancellation count, the guide's title and the params of the next page
 * all derive from it. Without an order the hooks still run, with undefined, until `useLeaveUnless`
 * closes the page.
 */
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {goBack, navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {getCancelLimits, selectBusinessOf} from '@/features/orders/order/cancelLimits';
import {isInProgressWithoutSubsidy} from '@/features/orders/order/cancelTerms';
import {callCustomer} from '@/features/orders/order/customerCall';
import {getCustomTrackOrderData} from '@/features/orders/order/orderTracking';
import {useRestoreOrderOnFocus} from '@/features/orders/order/useRestoreOrderOnFocus';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import {useOrderDetail} from '@/shared/orders/useOrderDetail';
import type {Business} from '@/store/business';
import {useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppIcon} from '@/ui/AppIcon';
import {AppText} from '@/ui/AppText';
import {FootBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Frame, Gray, Green, Orange, Radius, Space} from '@/ui/tokens';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {
  trackImpressConfirmShopClose,
  trackPressBackButton,
  trackPressCallToCustomerButton,
  trackPressCloseMoreThanOneDayButton,
} from '../../shopClosedTracking';

/** Returns how many accepted orders the shop has cancelled, this one included, and how many it may cancel: "3/5". */
function getCancelCount(order?: OrderDetail, business?: Business): string | undefined {
  // Undefined means that there is no count to show. This also holds for some orders in progress:
  // one with the half-half option does not count.
  if (!business || !order || !isInProgressWithoutSubsidy(order)) return undefined;
  const {count, quota} = getCancelLimits(business);
  // `count` does not contain this cancellation yet, so add it: a count of 2 and a quota of 5 give
  // "3/5". The sum is not capped here, so 5 of 5 would give "6/5".
  return `${count + 1}/${quota}`;
}

/**
 * The props are optional because the page spreads `order?.customer`. Without an order that passes
 * nothing, and the card stays blank instead of failing.
 */
function Customer({name, phoneNumber}: {name?: string | null; phoneNumber?: string | null}) {
  // The tracking goes along as `onCall` instead of running here, so `callCustomer` decides when a
  // press counts as a call. The fallback keeps a missing number from becoming "tel:undefined".
  const call = () => callCustomer({url: `tel:${phoneNumber ?? ''}`, onCall: trackPressCallToCustomerButton});
  return (
    <View style={styles.card}>
      <View style={styles.grow}>
        <AppText fontSize="S18" fontWeight="Medium">
          {name}
        </AppText>
        <AppText fontSize="S16" color={Gray[550]}>
          {phoneNumber}
        </AppText>
      </View>
      <AppIcon
        accessibilityLabel={t('call_confirm.ok')}
        icon={<Icon name="CallCircle" width={40} height={40} color={Green[600]} />}
        onPress={call}
        testID="shopCloseReason_call"
      />
    </View>
  );
}

/**
 * Opens after staff have cancelled an order with the reason "shop closed". Says what to tell the customer, and lets
 * staff close the shop for several days.
 */
const ShopCloseReason: Screen = () => {
  // Keep the first order: staff may open other orders before they phone this order's customer.
  const [order] = useState(useOrderDetail());
  // Unlike the order, the business is read from the store on each change. A shop that is loaded
  // after the mount still provides its limits.
  const business = useAppSelector(state => selectBusinessOf(state, order));
  // The guide's title below depends on the same check of the order. An order that counts gets the
  // guide for orders in progress, and a half-half order gets the other one, without a count.
  const cancelCount = getCancelCount(order, business);
  // The kept order never changes, so the first render already decides whether the page stays open.
  useLeaveUnless(order !== undefined);
  // Pass the kept order, not the one in the store: that may be another order by the time staff
  // come back.
  useRestoreOrderOnFocus(order, business);
  // Runs on mount only. Coming back from a page opened above this one is not a new impression.
  useEffect(trackImpressConfirmShopClose, []);

  const closeManyDays = () => {
    trackPressCloseMoreThanOneDayButton();
    // The ids come from the kept order, so they stay right after staff have looked at other
    // orders. The business id is taken from the order too, and does not depend on the shop being
    // in the store. `cancelQuota` carries the finished text, such as "3/5", not a number, and is
    // undefined if the cancellation does not count. `genId` is the label that people read, such as
    // "ID5005", next to the plain `orderId`.
    navigate('temporarilyClosed', {
      popTo: 'order',
      businessId: order?.business?.id,
      isOrderCancel: true,
      genId: order && getOrderLabel(order),
      orderId: order?.id,
      cancelQuota: cancelCount,
      cancelAfterAccept: true,
      tracking: {sourceScreen: 'shopCloseReason', source: 'onCloseManyDay'},
      orderData: getCustomTrackOrderData(),
    });
  };
  const goToOrders = () => {
    // Track the press first, while this page is still the open one.
    trackPressBackButton();
    // Close this page first: then `navigate` also closes the order's page below, where nothing is left to do.
    goBack();
    navigate('order');
  };
  return (
    <CustomSafeAreaView style={styles.page} testID="shopCloseReason_page">
      <ScrollView contentContainerStyle={styles.content}>
        <View>
          <AppText role="heading" fontSize="S20" fontWeight="Bold">
            {t('order.shopClose.title')}
          </AppText>
          <AppText fontSize="S16" color={Gray[550]}>
            {t('order.shopClose.subTitle')}
          </AppText>
        </View>
        <Customer {...order?.customer} />
        <View style={styles.guide}>
          <View style={styles.guideTitle}>
            <Icon name="Conversation" width={24} height={24} color={Orange[600]} />
            <AppText fontSize="S16" fontWeight="Medium" style={styles.grow}>
              {t(
                order && isInProgressWithoutSubsidy(order)
                  ? 'order.inProgressCancel.confirmation.guide'
                  : 'order.confirmCancelHalfHalf.guide',
              )}
            </AppText>
          </View>
          <AppText fontSize="S16" color={Gray[700]}>
            {t('order.shopClose.conversation')}
          </AppText>
        </View>
      </ScrollView>
      <FootBar>
        <AppButton
          mode="text"
          onPress={closeManyDays}
          testID="shopCloseReason_closeMoreDay"
          text={t('order.shopClose.closeMoreDay')}
          textStyle={styles.link}
        />
        <AppButton onPress={goToOrders} testID="shopCloseReason_back" text={t('order.shopClose.backToOrder')} />
      </FootBar>
    </CustomSafeAreaView>
  );
};

/**
 * `grow` serves two rows: it pushes the call button to the edge of the customer's card, and lets a
 * long guide title wrap beside its icon. In `content` and `card` the shared styles are spread
 * first, so the values after them win.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {...Column.Form, gap: Space.S16, padding: Space.S16},
  grow: {flex: 1},
  card: {...Frame, flexDirection: 'row', alignItems: 'center', gap: Space.S12, padding: Space.S16},
  guide: {gap: Space.S8, padding: Space.S16, borderRadius: Radius.R8, backgroundColor: Gray[25]},
  guideTitle: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  link: {color: Orange[600]},
});

export default ShopCloseReason;
