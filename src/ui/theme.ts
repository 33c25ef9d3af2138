import {settings} from '@/base/settings';
import {facts} from '@/device/facts';

import {Blue, MxBlue, Orange} from './tokens';

type Palette = typeof Blue | typeof MxBlue | typeof Orange;

type ThemeValues = {
  appName: string;
  /** Background of primary buttons, text of secondary ones. */
  primaryColor: string;
  /** Background of secondary buttons. */
  secondaryColor: string;
  themeColor: Palette;
  locale: string;
};

/** The brand of this build. */
export class Theme {
  private values: ThemeValues;

  constructor(values: ThemeValues) {
    this.values = values;
  }

  get primaryColor() {
    return this.values.primaryColor;
  }

  get secondaryColor() {
    return this.values.secondaryColor;
  }

  // The app doesn't use the following.

  get appName() {
    return this.values.appName;
  }

  get themeColor() {
    return this.values.themeColor;
  }

  get locale() {
    return this.values.locale;
  }

  init(values: ThemeValues) {
    this.values = values;
  }

  setCurrentLocale(locale: string) {
    this.values = {...this.values, locale};
  }
}

const orange = {primaryColor: Orange[600], secondaryColor: Orange[100], themeColor: Orange, locale: 'th'};
const blue = {primaryColor: MxBlue[600], secondaryColor: Blue[100], themeColor: MxBlue, locale: 'th'};

/** Returns the brand of the build with this app identifier. */
export function themeOf(appId: string): ThemeValues {
  const containsAnyOf = (parts: string) => parts.split(',').some(part => part && appId.includes(part));
  if (containsAnyOf(settings.themes.guide)) return {appName: 'KvManager', ...orange};
  if (containsAnyOf(settings.themes.pointOfSale)) return {appName: 'MxManager', ...blue};
  return {appName: 'OMX', ...orange};
}

/** Buttons read these colours only once, when their module loads. */
export const AppTheme = new Theme(themeOf(facts.appId));
