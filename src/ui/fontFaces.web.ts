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

// Makes lines higher. Browsers cut off what is outside a line, such as the marks of Thai letters.
const lineMetrics = 'ascent-override: 125%; descent-override: 40%; line-gap-override: 0%';

/** For Safari, which ignores `lineMetrics`: gives text fields the line height of `AppText`. */
const fieldRule = 'input[class], textarea[class] {line-height: 1.65}';

const createFontFace = ({source, weight, style}: (typeof faces)[number]) => `@font-face {
  font-family: "${font.family}";
  font-weight: ${weight};
  font-style: ${style};
  src: url("${source}");
  font-display: swap;
  ${lineMetrics};
}`;

/** Adds the font by a style sheet. Without one, pictures that the app takes of its views lack the font. */
export function addFontFaces() {
  const sheet = document.createElement('style');
  sheet.textContent = [...faces.map(createFontFace), fieldRule].join('\n');
  document.head.append(sheet);
  // Load the font now. Otherwise the browser would load it only after it has drawn the first text in another font.
  for (const weight of ['normal', '500', 'bold']) fireAndForget(document.fonts.load(`${weight} 16px "${font.family}"`));
}
