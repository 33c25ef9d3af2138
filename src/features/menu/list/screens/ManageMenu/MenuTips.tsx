/*
 * Floats a card with advice over the bottom of the screen until staff close it. The card measures
 * itself at layout and reports how much height it covers, while a looping animation fades it in
 * and lets it sway. Whether it is shown is the parent's state: the close button only calls back
 * with `false`. In end-to-end tests the card stands still and is opaque from the start.
 */
import {useEffect, useState} from 'react';
import {Animated, Easing, StyleSheet, View} from 'react-native';

import {isE2E} from '@/base/build';
import {t} from '@/i18n/i18n';
import {AppIcon} from '@/ui/AppIcon';
import {AppText} from '@/ui/AppText';
import {motion, useAnimatedNumber} from '@/ui/animation';
import {useReportCoveredHeight} from '@/ui/bottomHeights';
import {Icon} from '@/ui/Icon';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

import {DishPicture} from '../../../pictures';

type Props = {
  /** Called with `false` when staff close the card. */
  onShowMenuTips: (isShown: false) => void;
  minimumMenu: number;
};

/**
 * Used for the position of the card and for the height it reports, so that the two agree.
 */
const BOTTOM = 60;

/** Returns a style that fades the card in, and then moves it gently up and down. */
function useFloating() {
  const opacity = useAnimatedNumber(isE2E() ? 1 : 0);
  // Starts at 10, where each round of the sway also ends, so the loop repeats without a jump.
  const translateY = useAnimatedNumber(10);
  useEffect(() => {
    if (isE2E()) return undefined;
    const linear = {easing: Easing.linear, ...motion};
    // One round takes a second: 500 ms from 10 up to 5, and 500 ms back to 10. The fade takes as
    // long as the first round.
    const sway = (toValue: number) => Animated.timing(translateY, {toValue, duration: 500, ...linear});
    const animation = Animated.parallel([
      Animated.timing(opacity, {toValue: 1, duration: 1000, ...linear}),
      Animated.loop(Animated.sequence([sway(5), sway(10)])),
    ]);
    animation.start();
    // The loop has no end of its own, so it must be stopped when the card unmounts.
    return () => animation.stop();
  }, [opacity, translateY]);
  return {opacity, transform: [{translateY}]};
}

/** A card that recommends a longer menu. */
export function MenuTips({onShowMenuTips: setIsShown, minimumMenu: minItems}: Props) {
  const [height, setHeight] = useState(0);
  // The height is 0 until the first layout, and then 0 is reported instead of the margins alone. A
  // card 72 high reports 72 + 60 + `Space.S8`, which leaves a small gap above it.
  useReportCoveredHeight(height && height + BOTTOM + Space.S8);
  const floatingStyle = useFloating();
  return (
    <Animated.View
      onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
      style={[styles.card, floatingStyle]}
      testID="manageMenu_tips"
    >
      <DishPicture width={48} height={48} />
      <View style={styles.texts}>
        <AppText fontWeight="Bold" color={Orange[600]}>
          {t('menu.tips.title')}
        </AppText>
        <AppText fontSize="S12">{t('menu.tips.description', {value: minItems})}</AppText>
      </View>
      <AppIcon
        accessibilityLabel={t('common.close')}
        icon={<Icon name="CloseCircle" width={24} height={24} color={Gray[400]} />}
        onPress={() => setIsShown(false)}
        style={styles.close}
        testID="manageMenu_closeTips"
      />
    </Animated.View>
  );
}

/**
 * The negative margin of `close` cancels its padding: the area to press grows by 10 on each side,
 * but the icon takes no extra room in the row.
 */
const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    right: Space.S16,
    bottom: BOTTOM,
    left: Space.S16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    padding: Space.S12,
    borderRadius: Radius.R12,
    backgroundColor: Gray.white,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)',
  },
  texts: {flex: 1},
  close: {margin: -10, padding: 10},
});
