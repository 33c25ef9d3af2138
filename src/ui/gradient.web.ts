import type {ViewStyle} from 'react-native';

// In browsers, this style has its CSS name `backgroundImage`, which React Native's types don't know.
export const gradient = (angle: number, ...colors: string[]) =>
  ({backgroundImage: `linear-gradient(${angle}deg, ${colors.join(', ')})`}) as ViewStyle;
