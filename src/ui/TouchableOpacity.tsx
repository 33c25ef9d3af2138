import {type ComponentProps, memo, useCallback, useRef} from 'react';
import {type GestureResponderEvent, TouchableOpacity as PlatformTouchable, type View} from 'react-native';

import {completeRole, defaultRole, takeNearPresses} from './press';

type Props = ComponentProps<typeof PlatformTouchable> & {
  /** Milliseconds after a press during which further ones are dropped. */
  delay?: number;
};

/** The platform's touchable, which takes a double tap for one press. */
export const TouchableOpacity = memo(function TouchableOpacity({onPress, delay = 50, ref, ...rest}: Props) {
  const pressedAt = useRef(Number.NEGATIVE_INFINITY);

  const press = (event: GestureResponderEvent) => {
    const now = performance.now();
    if (now - pressedAt.current < delay) return;
    pressedAt.current = now;
    onPress?.(event);
  };

  const isPressable = Boolean(onPress);
  const hasHitSlop = isPressable && Boolean(rest.hitSlop);
  const setView = useCallback(
    (view: View | null) => {
      if (isPressable) completeRole(view);
      if (hasHitSlop) takeNearPresses(view);
      if (typeof ref === 'function') return ref(view);
      if (ref) ref.current = view;
      return undefined;
    },
    [ref, isPressable, hasHitSlop],
  );

  return (
    <PlatformTouchable
      accessibilityRole={isPressable ? defaultRole : undefined}
      // Browsers would dim it late, often after what it opens has been drawn.
      delayPressIn={0}
      {...rest}
      ref={setView}
      onPress={press}
    />
  );
});
