import {facts} from '@/device/facts';

import font from '../../assets/font.json';
import {addFontFaces} from './fontFaces';

addFontFaces();

const weights = {Regular: 'normal', Medium: '500', Bold: 'bold'} as const;

type FontOptions = {weight?: keyof typeof weights; style?: 'Italic'; family?: string};

/** What browsers draw with until the font is there, and wherever it lacks a letter. */
const fallback = facts.os === 'web' ? ', sans-serif' : '';

/** The style that chooses a face of the app's font. On Android each face is a family of its own. */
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
