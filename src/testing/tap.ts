import {fireEvent} from '@testing-library/react-native';
import type {ReactTestInstance} from 'react-test-renderer';

/** A press at a position, as by a finger. `fireEvent.press` alone is a press by a screen reader. */
export function tap(button: ReactTestInstance, [pageX, pageY]: readonly number[] = [180, 320]) {
  fireEvent(button, 'pressIn', {nativeEvent: {pageX, pageY}});
  fireEvent.press(button);
}
