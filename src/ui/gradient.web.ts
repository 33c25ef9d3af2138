import type {ViewStyle} from 'react-native';

// Browsers know the style by its proper name, which the types of the phones lack.
export const gradient = (from: string, to: string) =>
  ({backgroundImage: `linear-gradient(135deg, ${from}, ${to})`}) as ViewStyle;
