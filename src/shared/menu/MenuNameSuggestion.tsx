/*
 * Draws a floating card with a title, a description and an arrow at its right edge. It keeps no
 * state: the parent decides through `isVisible` whether it is shown, and a press on the text only
 * calls `onPress`.
 */
import {ScrollView, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';

type Props = {isVisible: boolean; onPress: () => void; style?: StyleProp<ViewStyle>};

/** A bubble that shows grocery shops how to name their items. `style` sets its absolute position. */
export const MenuNameSuggestion = ({isVisible, onPress, style}: Props) =>
  isVisible && (
    <View style={[styles.place, style]}>
      <ScrollView style={styles.card}>
        <TouchableOpacity onPress={onPress} style={styles.texts} testID="menuNameSuggestion">
          <AppText fontWeight="Bold">{t('martMenu.suggestion.title')}</AppText>
          <AppText fontSize="S12">{t('martMenu.suggestion.description')}</AppText>
        </TouchableOpacity>
      </ScrollView>
      <View style={styles.pointer} />
    </View>
  );

/**
 * `place` limits the bubble to 300 by 300, and the scroll view inside keeps longer or enlarged
 * text reachable. `pointer` has no size of its own: its 8-wide borders meet in the middle, and
 * with only the left one coloured they form a triangle 8 wide and 16 high. Its colour must match
 * the card's.
 */
const styles = StyleSheet.create({
  place: {position: 'absolute', zIndex: 5, flexDirection: 'row', alignItems: 'center', maxWidth: 300, maxHeight: 300},
  card: {borderRadius: Radius.R8, backgroundColor: Gray.white, boxShadow: '0 2px 8px rgba(0, 0, 0, 0.3)'},
  texts: {gap: Space.S8, padding: Space.S12},
  /** The bubble's arrow, which points to the right. */
  pointer: {
    width: 0,
    height: 0,
    borderTopWidth: 8,
    borderBottomWidth: 8,
    borderLeftWidth: 8,
    borderTopColor: 'transparent',
    borderBottomColor: 'transparent',
    borderLeftColor: Gray.white,
  },
});
