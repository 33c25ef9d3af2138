import {type ComponentProps, memo, useCallback, useRef} from 'react';
import {type GestureResponderEvent, TouchableOpacity as PlatformTouchable, type View} from 'react-native';

import {showFailure} from '@/base/showFailure';
import {userLog} from '@/base/userLog';

import {addRoleAndKeys, defaultRole, enlargePressArea} from './press';
import {useMispressGuard} from './useMispressGuard';

type Props = ComponentProps<typeof PlatformTouchable> & {
  /** Milliseconds after a press during which further ones are dropped. */
  delay?: number;
  /** What tells it from another button that takes its place. Its `testID` when left out. */
  meaning?: string;
  /** A press came too early to be meant for it. In browsers such presses reach what lies behind. */
  onMissed?: () => void;
};

/**
 * The platform's touchable, which takes a double tap for one press, and only presses that were meant for it. What one
 * throws is told.
 */
export const TouchableOpacity = memo(function TouchableOpacity({
  onPress,
  onPressIn,
  delay = 50,
  meaning,
  onMissed,
  ref,
  ...rest
}: Props) {
  const pressedAt = useRef(Number.NEGATIVE_INFINITY);
  const ownView = useRef<View>(null);
  const {notePress, isIntended} = useMispressGuard(ownView, meaning ?? rest.testID);

  const press = (event: GestureResponderEvent) => {
    if (!isIntended()) {
      userLog.record('press', `Too early for ${rest.testID ?? meaning}`);
      onMissed?.();
      return;
    }
    const now = performance.now();
    if (now - pressedAt.current < delay) return;
    pressedAt.current = now;
    void (async () => onPress?.(event))().catch(showFailure);
  };

  const isPressable = Boolean(onPress);
  // What holds buttons of its own is `accessible={false}`: fingers press it, keys and screen readers go to those.
  const isButton = isPressable && rest.accessible !== false;
  const hasHitSlop = isPressable && Boolean(rest.hitSlop);
  const setView = useCallback(
    (view: View | null) => {
      ownView.current = view;
      if (isButton) addRoleAndKeys(view);
      if (hasHitSlop) enlargePressArea(view);
      if (typeof ref === 'function') return ref(view);
      if (ref) ref.current = view;
      return undefined;
    },
    [ref, isButton, hasHitSlop],
  );

  return (
    <PlatformTouchable
      accessibilityRole={isButton ? defaultRole : undefined}
      // Browsers would dim it late, often after what it opens has been drawn.
      delayPressIn={0}
      // Browsers would stop with the Tab key at what does nothing, or nothing else than what lies in it.
      focusable={isButton}
      {...rest}
      ref={setView}
      onPress={press}
      onPressIn={event => {
        notePress(event, rest.testID);
        onPressIn?.(event);
      }}
    />
  );
});
