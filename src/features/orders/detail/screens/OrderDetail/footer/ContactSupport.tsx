/*
 * Shows a support button once the order's status counts as ended, and nothing before. A press
 * tracks the click and then starts a chat that receives the restaurant and the order, so that
 * support knows what it is about.
 */
import {StyleSheet} from 'react-native';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {getCustomTrackOrderData} from '@/features/orders/order/orderTracking';
import {useOrderRestaurant} from '@/features/orders/order/useOrderRestaurant';
import {t} from '@/i18n/i18n';
import {hasEnded} from '@/shared/orders/orderEnd';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';
import {useOpenOrder} from '../../../useOpenOrder';

/** For orders that have ended: only support can change them. */
export function ContactSupport() {
  const order = useOpenOrder();
  const restaurant = useOrderRestaurant();
  // Has to come after both hooks: the order can end while the page is open, and React doesn't
  // allow the number of hooks to change between renders.
  if (!hasEnded(order.orderStatus)) return null;
  const contact = () => {
    customTrackEvent({ec: 'contactSupport', ea: EVENT_ACTION.click, c: getCustomTrackOrderData()});
    startSalesforceChat({restaurant, order, useCase: 'HELP_ORDER'});
  };
  return (
    <AppButton
      mode="flat"
      startIcon={<Icon color={Gray[700]} height={24} name="Headphones" width={24} />}
      text={t('call_support')}
      onPress={contact}
      style={styles.button}
      testID="orderDetail_onSupport"
    />
  );
}

const styles = StyleSheet.create({button: {marginHorizontal: Space.S16, marginVertical: Space.S12}});
