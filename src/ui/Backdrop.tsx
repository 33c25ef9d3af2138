import {type ReactNode, useRef} from 'react';
import {
  type GestureResponderEvent,
  KeyboardAvoidingView,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';

import {isTextField} from './press';
import {Opacity} from './tokens';
import {useMispressGuard} from './useMispressGuard';

type Props = {onPress?: () => void; style?: StyleProp<ViewStyle>; testID?: string; children: ReactNode};

const isNotOnTextField = (event?: GestureResponderEvent) => !isTextField(event?.target);

/** Spread over a card that keeps the presses beside its controls for itself. */
export const takesPresses = {onStartShouldSetResponder: isNotOnTextField};

/**
 * The dimmed screen around a dialog. It takes every press that nothing inside takes, but the keyboard and screen
 * readers pass it by: for them the dialog has its buttons and the back key. What lies inside keeps above the keyboard.
 */
export function Backdrop({onPress, style, testID, children}: Props) {
  const {notePress, isIntended} = useMispressGuard(useRef(null), undefined);
  return (
    <KeyboardAvoidingView
      behavior="padding"
      style={[styles.backdrop, style]}
      testID={testID}
      onStartShouldSetResponder={isNotOnTextField}
      onResponderGrant={notePress}
      onResponderRelease={() => isIntended() && onPress?.()}
    >
      {children}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  backdrop: {flex: 1, justifyContent: 'center', backgroundColor: Opacity.BACKGROUND_MODAL},
});
