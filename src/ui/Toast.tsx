import {useEffect, useRef} from 'react';
import {AccessibilityInfo, Animated, StyleSheet, useWindowDimensions} from 'react-native';
import {useSelector} from 'react-redux';

import {useAppDispatch} from '@/store/hooks';
import type {AppThunk, RootState} from '@/store/types';

import {AppText} from './AppText';
import {motion, useAnimatedNumber} from './animation';
import {useCoveredHeight, useNoticesBottom} from './bottomHeights';
import {preventTapThrough} from './guardUncovered';
import {MISPRESS_MS} from './ignoreEarlyPresses';
import {OverDialogs} from './OverApp';
import {eventToast, type Toast as ToastState} from './state/toast';
import {TouchableOpacity} from './TouchableOpacity';
import {Gray, Radius, Space} from './tokens';

/** Closes the toast after its action, but not another toast that the action has shown. */
const pressToast = (): AppThunk => (dispatch, getState) => {
  const {toast} = getState();
  toast.onPress?.();
  if (getState().toast === toast) dispatch(eventToast.closeToast());
};

const FADE_MS = 500;

/** Draws the toast that `actionsToast.show` raises. The app's root mounts it once. */
export function Toast() {
  // `useAppSelector` compares contents, and so would miss that the same text is shown again.
  const toast = useSelector((state: RootState) => state.toast);
  const dispatch = useAppDispatch();
  const {width} = useWindowDimensions();
  const opacity = useAnimatedNumber(1);
  // Above the notices: a new order must stay visible.
  const bottom = Math.max(useNoticesBottom(), useCoveredHeight());
  const {text, iconLeft, iconRight, onPress, style} = toast;

  useFadeOut(toast, opacity);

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

/** Fades the toast out, and closes it. */
function useFadeOut(toast: ToastState, opacity: Animated.Value) {
  const dispatch = useAppDispatch();
  const lastToast = useRef<{text?: string; fadesAt: number}>({fadesAt: 0});
  useEffect(() => {
    const now = performance.now();
    const isNewText = toast.text !== lastToast.current.text;
    const isFading = now >= lastToast.current.fadesAt;
    // Showing the same text again doesn't prolong the toast.
    if (isNewText || isFading) lastToast.current = {text: toast.text, fadesAt: now + toast.timeout};
    if (!toast.text) return undefined;
    AccessibilityInfo.announceForAccessibility(toast.text);
    opacity.setValue(1);
    const fade = Animated.timing(opacity, {toValue: 0, duration: FADE_MS, ...motion});
    const untilFade = lastToast.current.fadesAt - now;
    // With an action the toast stays a little longer, so that a late press doesn't hit the page below.
    const untilClose = untilFade + FADE_MS + (toast.onPress ? MISPRESS_MS : 0);
    const fadeTimer = setTimeout(() => fade.start(), untilFade);
    const closeTimer = setTimeout(() => dispatch(eventToast.closeToast()), untilClose);
    return () => {
      clearTimeout(fadeTimer);
      clearTimeout(closeTimer);
      fade.stop();
    };
  }, [toast, opacity, dispatch]);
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
