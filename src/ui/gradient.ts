import type {ViewStyle} from 'react-native';

/** A gradient as background: from top to bottom with an `angle` of 180, from left to right with 90. */
export const gradient = (angle: number, ...colors: string[]): ViewStyle => ({
  experimental_backgroundImage: `linear-gradient(${angle}deg, ${colors.join(', ')})`,
});
