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

/** In browsers, a press on a text field also reaches the views around the field, which have to ignore the press. */
const isNotOnTextField = (event?: GestureResponderEvent) => !isTextField(event?.target);

/** Props for a view: presses on the view, beside its buttons, then don't reach the views around it. */
export const keepPressesInside = {onStartShouldSetResponder: isNotOnTextField};

/**
 * The dimmed screen around a dialog. Keeps the dialog above the keyboard. Keyboards and screen readers can't press the
 * backdrop: they use the dialog's buttons or the back key.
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
