import {useRef, useState} from 'react';
import {ActivityIndicator, type GestureResponderEvent, type RefreshControlProps, StyleSheet, View} from 'react-native';

import {Gray, Orange} from './tokens';

/** Points that a finger has to pull down to refresh. */
const FULL_PULL = 72;

/** Position and size of the spinner: near the edge and small, so that the first row stays readable. */
const SPINNER_TOP = 4;
const SPINNER_SIZE = 24;

// Otherwise the browser's own pull-to-refresh reloads the whole app.
document.documentElement.style.overscrollBehaviorY = 'none';

/** True if the list inside the frame is scrolled to its top. */
const isAtTop = (frame: unknown) => frame instanceof HTMLElement && (frame.firstElementChild?.scrollTop ?? 0) <= 0;

/** Pull to refresh for touch screens, since react-native-web has none. Wraps the list. */
export function RefreshControl({refreshing, onRefresh, enabled = true, children, style}: RefreshControlProps) {
  const frame = useRef<View>(null);
  const startY = useRef<number>(undefined);
  const [pulled, setPulled] = useState(0);

  const begin = ({nativeEvent}: GestureResponderEvent) => {
    const mayPull = enabled && !refreshing && nativeEvent.touches.length === 1 && isAtTop(frame.current);
    startY.current = mayPull ? nativeEvent.touches[0]?.pageY : undefined;
  };
  const getPulled = (finger: {pageY: number} | undefined) => {
    if (startY.current === undefined || !finger || !isAtTop(frame.current)) return 0;
    return Math.min(Math.max(finger.pageY - startY.current, 0), FULL_PULL);
  };
  const move = ({nativeEvent}: GestureResponderEvent) => setPulled(getPulled(nativeEvent.touches[0]));
  const cancel = () => {
    startY.current = undefined;
    setPulled(0);
  };
  const end = ({nativeEvent}: GestureResponderEvent) => {
    // `pulled` may not have the last moves yet.
    const isFarEnough = getPulled(nativeEvent.changedTouches[0]) === FULL_PULL;
    cancel();
    if (isFarEnough) onRefresh?.();
  };

  return (
    <View ref={frame} onTouchStart={begin} onTouchMove={move} onTouchEnd={end} onTouchCancel={cancel} style={style}>
      {children}
      {(refreshing || pulled > 0) && (
        <View
          style={[
            styles.spinner,
            {
              top: refreshing ? SPINNER_TOP : Math.min(pulled - SPINNER_SIZE, SPINNER_TOP),
              opacity: refreshing ? 1 : pulled / FULL_PULL,
            },
          ]}
        >
          <ActivityIndicator animating={refreshing} hidesWhenStopped={false} color={Orange[600]} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  spinner: {
    position: 'absolute',
    alignSelf: 'center',
    padding: 2,
    borderRadius: SPINNER_SIZE / 2,
    backgroundColor: Gray.white,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.3)',
    pointerEvents: 'none',
  },
});
