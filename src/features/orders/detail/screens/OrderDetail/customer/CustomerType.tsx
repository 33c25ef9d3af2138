/*
 * Looks up an icon, a text and a color for the open order's customer type and renders them as one
 * row. A type that isn't in the map still shows, as its raw value in green and without an icon.
 * Dine-in orders add their table.
 */
import {StyleSheet, View} from 'react-native';

import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {t} from '@/i18n/i18n';
import type {TextPath} from '@/i18n/paths';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {FETCHO_BLUE, Green, Orange, Red, Space} from '@/ui/tokens';

import {useOpenOrder} from '../../../useOpenOrder';
import {ReportButton} from './ReportButton';

/**
 * `canReport` only makes room for `ReportButton`, which still checks the order's status and driver
 * itself.
 */
type Look = {icon: string; text: TextPath; color: string; canReport?: boolean};

const delivery: Look = {icon: 'RoamlyLogo', text: 'order.order_delivery', color: Green[500], canReport: true};

/**
 * `Partial` makes a lookup possibly undefined, so the compiler insists on the fallbacks below.
 */
const looks: Partial<Record<string, Look>> = {
  [CUSTOMER_TYPE.DELIVERY]: delivery,
  [CUSTOMER_TYPE.CLOUD_KITCHEN]: delivery,
  [CUSTOMER_TYPE.PICKUP]: {icon: 'PickupLogo', text: 'order.order_pickup', color: FETCHO_BLUE},
  [CUSTOMER_TYPE.SELF_DELIVERY]: {icon: 'BikeDelivery', text: 'order.order_self_delivery', color: Orange[600]},
  [CUSTOMER_TYPE.DINE_IN]: {icon: 'Cutlery', text: 'order.order_dine_in', color: Red[800]},
};

/** How the food gets to the customer. */
export function CustomerType() {
  const {customerType, tableLabel} = useOpenOrder();
  if (!customerType) return null;
  const look = looks[customerType];
  const title = look ? t(look.text) : customerType;
  // Without a table label this is falsy, and a dine-in order shows just its title.
  const isAtTable = customerType === CUSTOMER_TYPE.DINE_IN && tableLabel;
  return (
    <View style={styles.row}>
      {look && (
        <View>
          <Icon name={look.icon} width={28} height={28} color={look.color} />
        </View>
      )}
      <AppText
        fontWeight="Bold"
        fontSize="S20"
        color={look?.color ?? Green[500]}
        style={styles.title}
        testID="orderDetail_customerType"
      >
        {isAtTable ? `${title} · ${t('order.table', {value: tableLabel})}` : title}
      </AppText>
      {look?.canReport && <ReportButton />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: Space.S8, minHeight: 40},
  // With `flexGrow`, the title would take a whole row on phones.
  title: {flexShrink: 1},
});
