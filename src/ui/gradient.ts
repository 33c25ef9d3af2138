import type {ViewStyle} from 'react-native';

/** A ground of two colours that run into each other, from the upper left corner to the lower right one. */
export const gradient = (from: string, to: string): ViewStyle => ({
  experimental_backgroundImage: `linear-gradient(135deg, ${from}, ${to})`,
});
