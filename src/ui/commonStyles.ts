import {StyleSheet} from 'react-native';

import {colors, dimens, fontSizes} from '@/base/constants/styles';
import {facts} from '@/device/facts';

import {FontWeight, Gray} from './tokens';

/** The outer view of a screen has `root`, then `body`, whose white background replaces the grey one. */
export const commonStyles = StyleSheet.create({
  root: {flex: 1, backgroundColor: Gray[25]},
  body: {backgroundColor: colors.white},

  // The app doesn't use the following.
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
  buttonText: {...FontWeight.Regular, textAlign: 'center', color: colors.white, fontSize: fontSizes.large1},
  input: {...FontWeight.Regular, fontSize: 16, height: 44, marginVertical: -5},
  inputUnderline: {borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: colors.gray100},
  dropdown: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
});

// The app doesn't use these constants.

export const BRAND_COLOR = '#2D3E50';
export const navBarHeight = facts.os === 'ios' ? 64 : 54;
export const tabBarHeight = 50;

export const customFont = FontWeight.Regular;
export const customFontItalic = FontWeight.RegularItalic;
export const customFontMedium = FontWeight.Medium;
export const customFontBold = FontWeight.Bold;
