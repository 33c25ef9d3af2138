import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {useMqttLost} from '@/features/orders/alerts/useMqtt';
import {ConnectionBar} from '@/features/orders/inbox/components/ConnectionBar';
import {DeliverySwitch} from '@/features/shop/status/switch/DeliverySwitch';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

import {HeaderCover} from './HeaderCover';
import {ShopLogo} from './ShopLogo';

/** Whose home it is, and whether that shop takes orders. Its rank stands behind the branch's name, its buttons at the right. */
export function BranchHeader() {
  const {top} = useSafeAreaInsets();
  const isLost = useMqttLost();
  const information = useRestaurant()?.businessInformation;
  if (!information) return null;
  return (
    <View style={{paddingTop: top}} testID="manageBranch_header">
      <HeaderCover />
      <View style={styles.row}>
        <ShopLogo />
        <View style={styles.names}>
          <AppText role="heading" fontWeight="Bold" fontSize="S18" color={Gray.white} numberOfLines={2}>
            {information.name.primary}
          </AppText>
          <AppText color={Gray.white} numberOfLines={2}>
            {information.branch?.primary}
          </AppText>
        </View>
      </View>
      <ConnectionBar isConnected={!isLost} />
      <DeliverySwitch />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S12, padding: Space.S16},
  names: {flex: 1, minHeight: 52, justifyContent: 'center'},
});
