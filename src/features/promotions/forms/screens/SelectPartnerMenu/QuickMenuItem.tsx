/*
 * Draws a partner's item as a row with its photo, name, status, price and description, and passes
 * the whole item to `onSelectMenu` when pressed. A feature flag decides between the prices by
 * sales channel and one exact price in baht. The row keeps no state, so what it shows follows from
 * the item and the flag.
 */
import {StyleSheet, View} from 'react-native';

import {useComboPromotionMultichannelEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import type {ComboItemsWithGroupFragment} from '@/services/graphql/types.generated';
import {Prices} from '@/shared/menu/Prices';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

import {PromotionImage} from '../../components/PromotionImage';

type Item = ComboItemsWithGroupFragment['menuItem'][number];

/** A partner's item on the shop's menu. Staff can choose it even if it isn't available. */
export function QuickMenuItem({item, onSelectMenu}: {item: Item; onSelectMenu: (item: Item) => void}) {
  const hasChannelPrices = useComboPromotionMultichannelEnabled();
  // Photo, price and description may be missing. The description is tested with `Boolean` below,
  // because an empty string directly inside a `View` is an error in React Native.
  const {id, name, description, photo, price} = item;
  // As a plain string, the status can complete the translation key. 'AVAILABLE' gives
  // `menu.status.AVAILABLE` in orange; a status without a translation gives an empty gray text.
  const status: string = item.availableStatus;
  return (
    <TouchableOpacity onPress={() => onSelectMenu(item)} style={styles.row} testID={`selectPartnerMenu_item${id}`}>
      <PromotionImage photo={{uri: photo?.smallUrl}} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <AppText fontWeight="Bold" numberOfLines={1} style={styles.name}>
            {name.primary}
          </AppText>
          <AppText color={status === 'AVAILABLE' ? Orange[600] : Gray[500]} fontSize="S12">
            {t(`menu.status.${status}`, {defaultValue: ''})}
          </AppText>
        </View>
        {hasChannelPrices ? (
          <Prices data={item} />
        ) : (
          <AppText fontWeight="Bold">{`${formatNumber(price?.exact, '0,0')}฿`}</AppText>
        )}
        {Boolean(description?.primary) && (
          <AppText color={Gray[550]} numberOfLines={2}>
            {description?.primary}
          </AppText>
        )}
      </View>
    </TouchableOpacity>
  );
}

/**
 * `name` takes the width that the status leaves, so a long name is cut off and the status stays
 * visible.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S12, paddingHorizontal: Space.S16, paddingVertical: Space.S12},
  texts: {flex: 1, gap: Space.S2},
  line: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  name: {flex: 1},
});
