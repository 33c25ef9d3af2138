/*
 * Draws a search button in a bar that springs from 90% to full size when it mounts. A press only
 * calls the callback of the parent.
 */
import {useEffect} from 'react';
import {Animated, StyleSheet} from 'react-native';

import {ENABLE_ANIMATED_NAVIGATION} from '@/base/constants/device';
import {t} from '@/i18n/i18n';
import {hasNativeDriver, useAnimatedNumber} from '@/ui/animation';
import {SearchButton} from '@/ui/SearchButton';
import {Column, Gray, Space} from '@/ui/tokens';

/** A button that looks like a search field. It opens the search for items or options. */
export function SearchBar({onSearchItem}: {onSearchItem: () => void}) {
  const scale = useAnimatedNumber(0.9);
  useEffect(() => {
    // The native driver can animate a transform without the JavaScript thread. It is used only if
    // both flags are on.
    const spring = {toValue: 1, friction: 4, useNativeDriver: hasNativeDriver && ENABLE_ANIMATED_NAVIGATION};
    Animated.spring(scale, spring).start();
  }, [scale]);

  return (
    <Animated.View style={[styles.bar, {transform: [{scale}]}]}>
      <SearchButton onPress={onSearchItem} testID="manageMenu_search" text={t('menu.searchItem')} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bar: {...Column.List, paddingHorizontal: Space.S16, paddingVertical: Space.S8, backgroundColor: Gray.white},
});
