import {type ComponentProps, memo, useCallback, useRef} from 'react';
import {type GestureResponderEvent, TouchableOpacity as PlatformTouchable, type View} from 'react-native';

import {showFailure} from '@/base/showFailure';
import {userLog} from '@/base/userLog';

import {addRoleAndKeys, defaultRole, enlargePressArea} from './press';
import {useMispressGuard} from './useMispressGuard';

type Props = ComponentProps<typeof PlatformTouchable> & {
  /** Milliseconds after a press in which further ones are ignored. */
  delay?: number;
  /**
   * An id of what the button does; its `testID` by default. After a change, presses in the first 350 ms are
   * ignored: they were meant for the old button.
   */
  meaning?: string;
  /**
   * Called for a press that came too early to be meant for this button. Rarely called in browsers: there, most of these
   * presses don't reach the button.
   */
  onMissed?: () => void;
};

/**
 * The touchable for all buttons. Ignores a second press within `delay`, and presses that were meant for something else.
 * Shows the failure if `onPress` throws or rejects. Set `accessible={false}` if there are buttons inside: keyboards and
 * screen readers then use only those.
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
      // Browsers would dim the button late, often after the next screen has been drawn.
      delayPressIn={0}
      // The Tab key would also stop at views without an action of their own.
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
