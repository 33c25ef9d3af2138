import {type ReactNode, use, useEffect, useRef, useState} from 'react';
import {
  ActivityIndicator,
  Animated,
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';

import {t} from '@/i18n/i18n';

import {AppText} from './AppText';
import {motion} from './animation';
import {Backdrop, takesPresses} from './Backdrop';
import {DialogBody} from './DialogBody';
import {OverApp} from './OverApp';
import {SavingArea} from './Saving';
import {TouchableOpacity} from './TouchableOpacity';
import {Column, Gray, Orange, Radius, Space} from './tokens';

type Props = {
  visible?: boolean;
  title?: string;
  /** Puts an "OK" beside the title. */
  onDone?: () => void;
  loading?: boolean;
  /** Called when the user has sent the sheet away: set `visible` to false then. */
  onDismiss?: () => void;
  /** Keeps the user from sending it away. */
  disableOnDismiss?: boolean;
  /** Something inside scrolls by itself, and leaves its buttons in sight. Else the whole content scrolls where it must. */
  scrollsInside?: boolean;
  childrenContainerStyle?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
};

/** Points per millisecond from which letting go of the sheet throws it out. */
const MIN_FLICK_SPEED = 0.5;

/** A sheet at the lower edge of the dimmed screen. A quick flick down, a press beside it or the back key sends it away. */
export function ModalBottomSheet({
  visible = false,
  title,
  onDone,
  loading,
  onDismiss,
  disableOnDismiss = false,
  scrollsInside,
  childrenContainerStyle,
  testID,
  children,
}: Props) {
  const {height} = useWindowDimensions();
  const paddingBottom = Space.S24 + (use(SafeAreaInsetsContext)?.bottom ?? 0);
  const offset = useOffset(visible);

  const dismiss = () => {
    if (disableOnDismiss) return;
    Animated.timing(offset, {toValue: height, duration: 200, ...motion}).start(
      ({finished}) => finished && onDismiss?.(),
    );
  };

  const drag = useDrag(offset, dismiss);
  const translateY = offset.interpolate({inputRange: [0, height], outputRange: [0, height], extrapolateLeft: 'clamp'});
  return (
    <OverApp accessibilityLabel={title} visible={visible} onRequestClose={dismiss}>
      <Backdrop onPress={dismiss} style={styles.backdrop}>
        <Animated.View
          style={[styles.sheet, {paddingBottom, transform: [{translateY}]}]}
          testID={testID}
          {...(disableOnDismiss ? takesPresses : drag)}
        >
          <SavingArea>
            {title ? (
              <View style={[styles.header, loading && styles.busy]}>
                <AppText fontWeight="Bold" fontSize="S16" role="heading" style={styles.title}>
                  {title}
                </AppText>
                {onDone && (
                  <TouchableOpacity disabled={loading} hitSlop={12} onPress={onDone}>
                    <AppText color={Orange[600]} fontSize="S16">
                      {t('common.ok')}
                    </AppText>
                  </TouchableOpacity>
                )}
              </View>
            ) : null}
            {loading && <ActivityIndicator color={Orange[600]} size="large" style={styles.spinner} />}
            <DialogBody
              contentStyle={[styles.content, childrenContainerStyle]}
              scrollsInside={scrollsInside}
              style={[{maxHeight: 0.7 * height}, loading && styles.busy]}
            >
              {children}
            </DialogBody>
          </SavingArea>
        </Animated.View>
      </Backdrop>
    </OverApp>
  );
}

/** How far down the sheet is. Each time it opens at rest, wherever it went before. */
function useOffset(visible: boolean) {
  const [state, setState] = useState(() => ({visible, offset: new Animated.Value(0)}));
  if (state.visible !== visible) setState({visible, offset: visible ? new Animated.Value(0) : state.offset});

  // Closed by a choice while it slid out, it has no dismissal left to tell: owners that toggle would open it again.
  const {offset} = state;
  useEffect(() => () => offset.stopAnimation(), [visible, offset]);
  return offset;
}

/** The sheet follows the finger, and is thrown out or comes back when let go. Lists inside scroll all the same. */
function useDrag(offset: Animated.Value, dismiss: () => void) {
  const touch = useRef({start: 0, y: 0, time: 0, speed: 0});
  return {
    ...takesPresses,
    onResponderGrant: ({nativeEvent: {pageY, timestamp}}: GestureResponderEvent) => {
      touch.current = {start: pageY, y: pageY, time: timestamp, speed: 0};
    },
    onResponderMove: ({nativeEvent: {pageY, timestamp}}: GestureResponderEvent) => {
      const {start, y, time} = touch.current;
      touch.current = {start, y: pageY, time: timestamp, speed: (pageY - y) / Math.max(timestamp - time, 1)};
      offset.setValue(pageY - start);
    },
    onResponderRelease: () => {
      const {start, y, speed} = touch.current;
      const isFlickedDown = y > start && speed > MIN_FLICK_SPEED;
      if (isFlickedDown) dismiss();
      else springBack(offset);
    },
    onResponderTerminate: () => springBack(offset),
  };
}

const springBack = (offset: Animated.Value) => Animated.timing(offset, {toValue: 0, duration: 200, ...motion}).start();

const styles = StyleSheet.create({
  backdrop: {justifyContent: 'flex-end'},
  sheet: {
    ...Column.Form,
    flexShrink: 1,
    borderTopLeftRadius: Radius.R12,
    borderTopRightRadius: Radius.R12,
    backgroundColor: Gray.white,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: Space.S16,
    borderBottomWidth: 1,
    borderBottomColor: Gray[100],
    // Mice drag the sheet here, not the text.
    userSelect: 'none',
  },
  title: {flexShrink: 1},
  busy: {opacity: 0.6},
  spinner: {top: 100},
  content: {paddingHorizontal: Space.S16},
});
