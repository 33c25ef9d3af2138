/*
 * Shows the kind of a promotion beside a tag icon, by its translated name if the kind is listed.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';
import {isListedKind, listedKinds} from '../listedKinds';

export function DisplayType({promotionType}: {promotionType?: string | null}) {
  // Stays undefined for kinds that aren't listed or have no name. The raw `promotionType` is then
  // shown instead.
  const name = isListedKind(promotionType) ? listedKinds[promotionType].name?.() : undefined;
  return (
    <View style={styles.row}>
      <Icon name="DiscountTag" width={14} height={14} color={Gray[400]} />
      <AppText fontSize="S12" color={Gray[550]} style={styles.text}>
        {name || promotionType}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  text: {flexShrink: 1},
});
