// The colours and sizes of older screens. New screens use `src/ui/tokens.ts`.

/** Makes a colour such as "#FF1D00" transparent. `alpha`: from 0 (invisible) to 1. */
export const opacity = (colour: string, alpha: number) =>
  colour +
  Math.round(alpha * 255)
    .toString(16)
    .toUpperCase()
    .padStart(2, '0');

/**
 * In the gray, orange and blue scales, a higher number means a darker shade. `opacity` appends two
 * hex digits, so it needs a six-digit colour: for `backgroundModal`, 0.6 * 255 = 153 gives
 * "#00000099". With `transparent` or `gray75_transparent`, which already end in their opacity, the
 * result would have ten digits and be no valid colour.
 */
export const colors = {
  gray900: '#1D2021',
  gray850: '#282D2E',
  gray800: '#2E3335',
  gray700: '#3D4245',
  gray650: '#53595C',
  gray550: '#656C6F',
  gray500: '#787F83',
  gray400: '#8C9396',
  gray300: '#A0A6A9',
  gray250: '#B4BABD',
  gray150: '#C9CED0',
  gray100: '#DEE2E4',
  gray75: '#E9ECEE',
  gray75_transparent: '#E9ECEE99',
  gray50: '#EDF0F2',
  gray25: '#F4F6F7',
  white: '#FFFFFF',

  orange900: '#401200',
  orange800: '#9A330D',
  orange700: '#C74718',
  orange600: '#F45E28',
  orange500: '#F67B4F',
  orange400: '#F89876',
  orange300: '#FBB69E',
  orange200: '#FDD5C6',
  orange100: '#FEE4DB',
  orange10: '#FFF4F0',

  blue900: '#002A40',
  blue800: '#005B89',
  blue700: '#0070A8',
  blue600: '#0093E8',
  blue500: '#2DA8ED',
  blue400: '#5CBCF1',
  blue300: '#8CD1F6',
  blue200: '#BEE6FA',
  blue100: '#D8F0FD',
  blue10: '#F2FBFF',

  red600: '#FF1D00',
  /** Unused. Darker than `red600`. */
  red500: '#9F173E',
  red100: '#FFDCD8',

  // Shades outside the scales above.
  red0: '#FFEFED',
  red1: '#E21A00',
  red2: '#E42900',
  orange: '#F59025',
  orange1: '#EB5F4D',
  lightOrange: '#FFE4DB',
  yellow: '#FFD013',
  yellow2: '#FFAA2B',
  blue6002: '#0370A6',
  blueGrey: '#90A8C9',
  transparent: '#00000000',

  backgroundModal: opacity('#000000', 0.6),
  /** Unused. Transparent white. */
  gray_line: opacity('#FFFFFF', 0.2),

  accent: '#0AB356',
  accent2: '#C9F5DD',
  accent3: '#00742C',
  accent4: '#F0FFF7',
  accent5: '#A4EBC4',
} as const;

/**
 * The digit counts the steps away from `normal`, so `small4` is smaller than `small1`. Sizes grow
 * by 2 up to `large2`, by 4 up to `large7`, and by 8 to `large8`.
 */
export const fontSizes = {
  small4: 8,
  small3: 10,
  small2: 12,
  small1: 14,
  normal: 16,
  large1: 18,
  large2: 20,
  large3: 24,
  large4: 28,
  large5: 32,
  large6: 36,
  large7: 40,
  large8: 48,
} as const;

/**
 * The names don't sort by size: `space_large_12` is less than `space_large` (16), and
 * `space_larger` (24) is less than `space_large_32`.
 */
export const dimens = {
  space_smaller: 2,
  space_small: 4,
  space_normal: 8,
  space_large_12: 12,
  space_large: 16,
  space_larger: 24,
  space_large_32: 32,
  space_large_64: 64,
} as const;
