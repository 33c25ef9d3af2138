/*
 * Defines the app's design values: colours, fonts, distances, corners and a few shared styles.
 * They are computed from top to bottom while the module loads, so a value that builds on another
 * has to stand below it, as `Frame` does with `Gray` and `Radius`. `theme.ts` picks the brand
 * colours from these scales.
 */
import {opacity} from '@/base/constants/styles';

import {fontMaker} from './fontMaker';

/**
 * In this and the following scales, a higher number generally means a darker shade. The
 * point-of-sale brand takes its secondary colour from here, but its primary one from `MxBlue`.
 */
export const Blue = {
  10: '#F2FBFF',
  100: '#D8F0FD',
  200: '#BEE6FA',
  300: '#8CD1F6',
  400: '#5CBCF1',
  500: '#2DA8ED',
  600: '#0093E8',
  700: '#0070A8',
  800: '#005B89',
  900: '#002A40',
} as const;

/** For builds of the point-of-sale brand. */
export const MxBlue = {
  10: '#F2FBFF',
  100: '#DEFFFE',
  200: '#D3FBFF',
  300: '#A9F2FF',
  400: '#7EE4FF',
  500: '#5DD3FF',
  600: '#28B7FF',
  700: '#1D8FDB',
  800: '#146BB7',
  900: '#07367A',
} as const;

export const Green = {
  10: '#F0FFF7',
  100: '#C9F5DD',
  200: '#A4EBC4',
  300: '#69D89B',
  400: '#35C676',
  500: '#0AB356',
  600: '#00A838',
  700: '#008E33',
  800: '#008E33',
  900: '#00401C',
} as const;

/**
 * Shade 600 is the primary colour and 100 the secondary one of the brands other than point of
 * sale.
 */
export const Orange = {
  10: '#FFF4F0',
  100: '#FEE4DB',
  200: '#FDD5C6',
  300: '#FBB69E',
  400: '#F89876',
  500: '#F67B4F',
  600: '#F45E28',
  700: '#C74718',
  800: '#9A330D',
  900: '#401200',
} as const;

export const Red = {
  10: '#FFF1F0',
  100: '#FFDCD8',
  200: '#FFC7C0',
  300: '#FF9D90',
  400: '#FF7260',
  500: '#FF4831',
  600: '#FF1D00',
  700: '#CF1400',
  800: '#9F0D00',
  900: '#400400',
} as const;

export const Yellow = {
  10: '#FFFAED',
  100: '#FEF1D4',
  200: '#FCE8BC',
  300: '#FAD88B',
  400: '#F7C85C',
  500: '#F5B92D',
  600: '#F2AA00',
  700: '#CC8A00',
  800: '#A76B00',
  900: '#5C3600',
} as const;

/**
 * The steps differ from those of the other scales: there is no 200 or 600, for example, but there
 * are 25, 75 and 150.
 */
export const Gray = {
  white: '#FFFFFF',
  25: '#F4F6F7',
  50: '#EDF0F2',
  75: '#E9ECEE',
  100: '#DEE2E4',
  150: '#C9CED0',
  250: '#B4BABD',
  300: '#A0A6A9',
  400: '#8C9396',
  500: '#787F83',
  550: '#656C6F',
  650: '#53595C',
  700: '#3D4245',
  800: '#2E3335',
  850: '#282D2E',
  900: '#1D2021',
} as const;

/** Translucent colours. */
export const Opacity = {
  TRANSPARENT: '#00000000',
  /** Behind popups, dialogs and sheets. */
  BACKGROUND_MODAL: opacity('#000000', 0.6),
  GRAY_LINE: opacity('#FFFFFF', 0.2),
  GRAY_TRANSPARENT: opacity(Gray[75], 0.6),
} as const;

/** Colour of the self-pickup icon, if self-pickup is available. */
export const FETCHO_BLUE = '#206AF1';

/**
 * The entries are style objects that can go into a style list as they are. `FontSize.S16.fontSize`
 * gives the bare number.
 */
export const FontSize = {
  S8: {fontSize: 8},
  S10: {fontSize: 10},
  S12: {fontSize: 12},
  S14: {fontSize: 14},
  S16: {fontSize: 16},
  S18: {fontSize: 18},
  S20: {fontSize: 20},
  S24: {fontSize: 24},
  S28: {fontSize: 28},
  S32: {fontSize: 32},
  S36: {fontSize: 36},
  S40: {fontSize: 40},
  S48: {fontSize: 48},
} as const;

/**
 * Whole font styles, since the platforms select a weight differently: for `Medium`, Android gets
 * the family "Sarabun-Medium", and iOS gets "Sarabun" with the weight "500". They are made once,
 * so a later change of platform, as in a test, doesn't affect them.
 */
export const FontWeight = {
  Regular: fontMaker({weight: 'Regular'}),
  RegularItalic: fontMaker({weight: 'Regular', style: 'Italic'}),
  Medium: fontMaker({weight: 'Medium'}),
  Bold: fontMaker({weight: 'Bold'}),
};

/**
 * Being a numeric enum, it also maps back: `Space[16]` is "S16". Code that loops over its keys
 * therefore meets the numbers as well as the names.
 */
export enum Space {
  S2 = 2,
  S4 = 4,
  S6 = 6,
  S8 = 8,
  S12 = 12,
  S16 = 16,
  S24 = 24,
  S32 = 32,
  S64 = 64,
}

export const Radius = {R4: 4, R6: 6, R8: 8, R12: 12, R16: 16} as const;

/** The border of a card, field or choice. */
export const Frame = {borderWidth: 1, borderColor: Gray[100], borderRadius: Radius.R8} as const;

/** Centred, with a readable width on tablets: `Form` for texts and fields, `List` for rows with more content. */
export const Column = {
  Form: {alignSelf: 'center', width: '100%', maxWidth: 640},
  List: {alignSelf: 'center', width: '100%', maxWidth: 800},
} as const;

/**
 * Just names such as "S16". The type leaves out the numbers that the enum has as keys at run time.
 */
export type SpaceName = keyof typeof Space;
export type RadiusName = keyof typeof Radius;
export type FontSizeName = keyof typeof FontSize;
export type FontWeightName = keyof typeof FontWeight;
