import {type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import type {TextPath} from '@/i18n/paths';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {memo} from '@/ui/memo';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {Blue, FETCHO_BLUE, Gray, Orange, Space} from '@/ui/tokens';

type Kind = {label: TextPath; icon: (size: number) => ReactNode};

const delivery: Kind = {label: 'order.new_order_delivery', icon: size => <RoamlyLogo size={size} />};

const kinds = new Map<string, Kind>([
  ['DELIVERY', delivery],
  ['CLOUD_KITCHEN', delivery],
  [
    'PICKUP',
    {
      label: 'order.order_pickup',
      icon: size => <Icon name="PickupLogo" width={size} height={size} color={FETCHO_BLUE} />,
    },
  ],
  [
    'SELF_DELIVERY',
    {
      label: 'order.order_self_delivery',
      icon: size => <Icon name="BikeDelivery" width={size} height={size} color={Orange[600]} />,
    },
  ],
  [
    'DINE_IN',
    {
      label: 'order.order_dine_in',
      icon: size => <Icon name="SpoonFork" width={size} height={size} color={Blue[600]} />,
    },
  ],
]);

type Props = {type: string};

/** How the customer gets the food, as an icon. */
export const CustomerType = ({type}: Props) => kinds.get(type)?.icon(16);

/**
 * How the customer gets the food, as an icon with a text. If the app doesn't know the type, the text is the server's
 * name for it.
 */
export const LabelledCustomerType = memo(({type}: Props) => {
  const kind = kinds.get(type);
  return (
    <View style={styles.row}>
      {kind?.icon(14)}
      <AppText fontSize="S12" color={Gray[550]} numberOfLines={1} adjustsFontSizeToFit style={styles.label}>
        {kind ? t(kind.label) : type}
      </AppText>
    </View>
  );
});

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: Space.S4},
  label: {flexShrink: 1},
});
