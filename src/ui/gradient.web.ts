import type {ViewStyle} from 'react-native';

// Browsers know the style by its proper name, which the types of the phones lack.
export const gradient = (angle: number, ...colors: string[]) =>
  ({backgroundImage: `linear-gradient(${angle}deg, ${colors.join(', ')})`}) as ViewStyle;
