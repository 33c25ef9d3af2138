import type {ViewStyle} from 'react-native';

/** A ground of colours that run into each other: downwards at 180 degrees, to the right at 90. */
export const gradient = (angle: number, ...colors: string[]): ViewStyle => ({
  experimental_backgroundImage: `linear-gradient(${angle}deg, ${colors.join(', ')})`,
});
