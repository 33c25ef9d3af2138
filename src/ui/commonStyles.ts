import {StyleSheet} from 'react-native';

import {colors, dimens, fontSizes} from '@/base/constants/styles';
import {facts} from '@/device/facts';

import {FontWeight, Gray} from './tokens';

/** Unused. */
export const BRAND_COLOR = '#2D3E50';
/** Unused. */
export const navBarHeight = facts.os === 'ios' ? 64 : 54;
/** Unused. */
export const tabBarHeight = 50;

export const customFont = FontWeight.Regular;
/** Unused. */
export const customFontItalic = FontWeight.RegularItalic;
/** Unused. */
export const customFontMedium = FontWeight.Medium;
/** Unused. */
export const customFontBold = FontWeight.Bold;

/** The outer view of a screen has `root` and `body`, in this order. */
export const commonStyles = StyleSheet.create({
  root: {flex: 1, backgroundColor: Gray[25]},
  body: {backgroundColor: colors.white},
  fullScreenRoot: {flex: 1},
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 55,
    paddingHorizontal: dimens.space_large,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.gray100,
  },
  itemText: {flex: 1, fontSize: fontSizes.normal, color: colors.gray850},
  /** A grey strip between sections. */
  space: {height: 8, backgroundColor: colors.gray50},
  buttonText: {...customFont, textAlign: 'center', color: colors.white, fontSize: fontSizes.large1},
  input: {...customFont, fontSize: 16, height: 44, marginVertical: -5},
  inputUnderline: {borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: colors.gray100},
  dropdown: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
});
