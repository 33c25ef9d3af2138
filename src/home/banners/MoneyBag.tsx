import {Circle, Path, Svg} from '@/ui/svg';
import {Blue, Gray, Yellow} from '@/ui/tokens';

/** The icon of a government campaign without a picture. */
export const MoneyBag = () => (
  <Svg width={50} height={50} viewBox="0 0 50 50" fill="none">
    <Path d="M17 8c3 2 5-1 8-1s5 3 8 1l-3 8H20z" fill={Blue[500]} />
    <Path d="M19.5 17h11C38 22 42 29 42 35c0 6-5 9-17 9S8 41 8 35c0-6 4-13 11.5-18z" fill={Blue[600]} />
    <Path d="M19 16.5h12" stroke={Yellow[500]} strokeWidth={3.4} strokeLinecap="round" />
    <Circle cx={25} cy={31} r={7.5} fill={Yellow[500]} />
    <Path d="M25 27.4v7.2" stroke={Gray.white} strokeWidth={2.6} strokeLinecap="round" />
  </Svg>
);
