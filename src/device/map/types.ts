import type {ComponentType, Ref} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

import type {Coordinate} from '../position/types';

export type PinMapHandle = {
  /** Moves the middle there, within half a second. */
  moveTo: (place: Coordinate) => void;
};

type Props = {
  ref?: Ref<PinMapHandle>;
  /** What the middle shows at first. A still map goes with it. */
  center: Coordinate;
  /** Absent while nobody has put it. */
  pin?: Coordinate;
  /** A picture of the place, which nothing moves: what it lies in takes the presses. */
  isStill?: boolean;
  /** How far the notice of the map's maker stands from the lower right corner, on iOS. */
  noticeInset?: number;
  onReady?: () => void;
  /** Tells the middle, all the while that the map moves, whoever moves it. */
  onMove?: (center: Coordinate) => void;
  /** The pin was dragged there. The map stays. */
  onDrop?: (place: Coordinate) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A map of a few streets with a pin. Its owner keeps the pin's place. */
export type PinMapView = ComponentType<Props>;
