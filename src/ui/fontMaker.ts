import {facts} from '@/device/facts';

import font from '../../assets/font.json';
import {addFontFaces} from './fontFaces';

// Loads the font in browsers.
addFontFaces();

const weights = {Regular: 'normal', Medium: '500', Bold: 'bold'} as const;

type FontOptions = {weight?: keyof typeof weights; style?: 'Italic'; family?: string};

/** For browsers, until the font has loaded, and for letters that it lacks. */
const fallback = facts.os === 'web' ? ', sans-serif' : '';

/** Returns the style for a weight of the app's font. On Android each weight is a font family of its own. */
export function fontMaker({weight, style, family = font.family}: FontOptions = {}) {
  if (facts.os === 'android') {
    const face = `${weight ?? ''}${style ?? ''}`;
    return {fontFamily: face ? `${family}-${face}` : family};
  }
  return {
    fontFamily: family + fallback,
    fontWeight: weights[weight ?? 'Regular'],
    fontStyle: style ? 'italic' : 'normal',
  } as const;
}
