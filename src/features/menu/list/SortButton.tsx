/*
 * Draws a text link with an icon in front and passes presses on to `onPress`; it keeps no state.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Orange, Space} from '@/ui/tokens';

export const SortButton = ({onPress}: {onPress: () => void}) => (
  <TouchableOpacity hitSlop={12} onPress={onPress} style={styles.link} testID="menu_sort">
    <View style={styles.upright}>
      <Icon name="Swap" width={18} height={18} color={Orange[600]} />
    </View>
    <AppText color={Orange[600]}>{t('menu.sort_menu_link')}</AppText>
  </TouchableOpacity>
);

/**
 * `alignSelf` keeps the link as wide as its content in a column. The rotation is on the icon's own
 * wrapper, so the text stays level.
 */
const styles = StyleSheet.create({
  link: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: Space.S4},
  upright: {transform: [{rotate: '90deg'}]},
});
