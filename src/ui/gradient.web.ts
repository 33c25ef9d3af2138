import type {ViewStyle} from 'react-native';

// The style has its CSS name in browsers, which React Native's types don't have.
export const gradient = (angle: number, ...colors: string[]) =>
  ({backgroundImage: `linear-gradient(${angle}deg, ${colors.join(', ')})`}) as ViewStyle;
