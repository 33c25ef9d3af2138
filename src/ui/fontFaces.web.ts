import Bold from 'app-font/Bold';
import Medium from 'app-font/Medium';
import Regular from 'app-font/Regular';
import RegularItalic from 'app-font/RegularItalic';
import {fireAndForget} from '@/base/fireAndForget';

import font from '../../assets/font.json';

const faces = [
  {source: Regular, weight: 'normal', style: 'normal'},
  {source: RegularItalic, weight: 'normal', style: 'italic'},
  {source: Medium, weight: '500', style: 'normal'},
  {source: Bold, weight: 'bold', style: 'normal'},
];

// Browsers cut off what stands out of a line, and Thai marks stand out of the font's own.
const lineMetrics = 'ascent-override: 125%; descent-override: 40%; line-gap-override: 0%';

/** Safari doesn't know these overrides: there a higher line has room for the marks, as in AppText. */
const fieldRule = 'input[class], textarea[class] {line-height: 1.65}';

/** They stand in a style sheet because the pictures that the app takes of its views know no others. */
export function addFontFaces() {
  const sheet = document.createElement('style');
  sheet.textContent = faces
    .map(
      ({source, weight, style}) =>
        `@font-face {font-family: "${font.family}"; font-weight: ${weight}; font-style: ${style}; src: url("${source}"); font-display: swap; ${lineMetrics}}`,
    )
    .concat(fieldRule)
    .join('\n');
  document.head.append(sheet);
  // Left alone, it fetches a face when it has already drawn the first text in another font.
  for (const weight of ['normal', '500', 'bold']) fireAndForget(document.fonts.load(`${weight} 16px "${font.family}"`));
}
