import {fireEvent} from '@testing-library/react-native';
import type {ReactTestInstance} from 'react-test-renderer';

/** A press with a place, as fingers make it. `fireEvent.press` alone is a screen reader's. */
export function tap(button: ReactTestInstance, [pageX, pageY]: readonly number[] = [180, 320]) {
  fireEvent(button, 'pressIn', {nativeEvent: {pageX, pageY}});
  fireEvent.press(button);
}
