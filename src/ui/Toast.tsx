import {useEffect, useRef} from 'react';
import {AccessibilityInfo, Animated, StyleSheet, useWindowDimensions} from 'react-native';
import {useSelector} from 'react-redux';

import {useAppDispatch} from '@/store/hooks';
import type {AppThunk, RootState} from '@/store/types';

import {AppText} from './AppText';
import {motion, useAnimatedNumber} from './animation';
import {OverDialogs} from './OverApp';
import {useBottomCoverHeight, useBottomOffset} from './OverScreens';
import {eventToast} from './state/toast';
import {TouchableOpacity} from './TouchableOpacity';
import {Gray, Radius, Space} from './tokens';
import {MISPRESS_MS, preventTapThrough} from './useMispressGuard';

/** Closes the toast after its action, but not another toast that the action has shown. */
const pressToast = (): AppThunk => (dispatch, getState) => {
  const {toast} = getState();
  toast.onPress?.();
  if (getState().toast === toast) dispatch(eventToast.closeToast());
};

const FADE_MS = 500;

/** Draws the toast that `actionsToast.show` raises. The app's root mounts it once. */
export function Toast() {
  // `useAppSelector` would miss that the same text is shown again.
  const toast = useSelector((state: RootState) => state.toast);
  const dispatch = useAppDispatch();
  const {width} = useWindowDimensions();
  const opacity = useAnimatedNumber(1);
  // Above the notices: a new order must stay visible.
  const bottom = Math.max(useBottomOffset(), useBottomCoverHeight());
  const {text, iconLeft, iconRight, onPress, style} = toast;

  // `until`: when the text begins to fade. Showing the same text again doesn't prolong it, unless it is already fading.
  const shown = useRef<{text?: string; until: number}>({until: 0});
  useEffect(() => {
    const now = performance.now();
    const isNewText = toast.text !== shown.current.text;
    const isFading = now >= shown.current.until;
    if (isNewText || isFading) {
      shown.current = {text: toast.text, until: now + toast.timeout};
    }
    if (!toast.text) return undefined;
    AccessibilityInfo.announceForAccessibility(toast.text);
    opacity.setValue(1);
    const fade = Animated.timing(opacity, {toValue: 0, duration: FADE_MS, ...motion});
    const left = shown.current.until - now;
    const timers = [
      setTimeout(() => fade.start(), left),
      // With an action the toast stays a little longer, so that a late press doesn't hit the page below.
      setTimeout(() => dispatch(eventToast.closeToast()), left + FADE_MS + (toast.onPress ? MISPRESS_MS : 0)),
    ];
    return () => {
      for (const timer of timers) clearTimeout(timer);
      fade.stop();
    };
  }, [toast, opacity, dispatch]);

  if (!text) return null;

  return (
    <OverDialogs>
      <Animated.View
        role="alert"
        style={[styles.bar, {width: Math.min(width - 2 * Space.S12, 600), opacity, bottom}, style]}
      >
        <TouchableOpacity
          disabled={!onPress}
          onPress={preventTapThrough(() => dispatch(pressToast()))}
          style={styles.content}
          testID="toast"
        >
          {iconLeft}
          <AppText color={Gray.white} style={styles.text}>
            {text}
          </AppText>
          {typeof iconRight === 'string' ? <AppText color={Gray.white}>{iconRight}</AppText> : iconRight}
        </TouchableOpacity>
      </Animated.View>
    </OverDialogs>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    alignSelf: 'center',
    padding: Space.S12,
    borderRadius: Radius.R8,
    backgroundColor: Gray[700],
    zIndex: 600,
  },
  content: {flexDirection: 'row', alignItems: 'center'},
  text: {flex: 1, marginHorizontal: Space.S8},
});
