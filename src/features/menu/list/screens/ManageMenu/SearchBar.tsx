import {useEffect} from 'react';
import {Animated, StyleSheet} from 'react-native';

import {ENABLE_ANIMATED_NAVIGATION} from '@/base/constants/device';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {useAnimatedNumber, useNativeDriver} from '@/ui/animation';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';

/** Looks like a search field, and opens the search of the tab in view. It springs into place. */
export function SearchBar({onSearchItem}: {onSearchItem: () => void}) {
  const scale = useAnimatedNumber(0.9);
  useEffect(() => {
    const spring = {toValue: 1, friction: 4, useNativeDriver: useNativeDriver && ENABLE_ANIMATED_NAVIGATION};
    Animated.spring(scale, spring).start();
  }, [scale]);

  return (
    <Animated.View style={[styles.bar, {transform: [{scale}]}]}>
      <TouchableOpacity onPress={onSearchItem} style={styles.field} testID="manageMenu_search">
        <Icon name="Search" width={20} height={20} color={Gray[400]} />
        <AppText color={Gray[500]}>{t('menu.searchItem')}</AppText>
      </TouchableOpacity>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bar: {paddingHorizontal: Space.S16, paddingVertical: Space.S8, backgroundColor: Gray.white},
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 44,
    paddingHorizontal: Space.S12,
    borderWidth: 1,
    borderColor: Gray[150],
    borderRadius: Radius.R8,
  },
});
