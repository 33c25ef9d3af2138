import type {ComponentType, Ref} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

import type {Coordinate} from '../position/types';

export type PinMapHandle = {
  /** Moves the middle of the map to this place, within half a second. */
  moveTo: (place: Coordinate) => void;
};

type Props = {
  ref?: Ref<PinMapHandle>;
  /** The place in the middle of the map when it opens. Later changes only move a map with `isStill`. */
  center: Coordinate;
  /** The pin's place. Undefined until the user has set it. */
  pin?: Coordinate;
  /** Shows the map as a picture that can't be moved. Presses go to the view around it. */
  isStill?: boolean;
  /** Points between the legal notice of Apple's map and the lower right corner, on iOS. */
  noticeInset?: number;
  onReady?: () => void;
  /** Called with the middle of the map while it moves, by the user or by `moveTo`. */
  onMove?: (center: Coordinate) => void;
  /** Called when the user has dragged the pin to a place. The map doesn't move then. */
  onDrop?: (place: Coordinate) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A map of a few streets with a pin. The parent keeps the pin's place, and updates `pin` after `onDrop`. */
export type PinMapView = ComponentType<Props>;
