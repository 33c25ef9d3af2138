import Bold from 'app-font/Bold';
import Medium from 'app-font/Medium';
import Regular from 'app-font/Regular';
import RegularItalic from 'app-font/RegularItalic';

import font from '../../assets/font.json';

const faces = [
  {source: Regular, weight: 'normal', style: 'normal'},
  {source: RegularItalic, weight: 'normal', style: 'italic'},
  {source: Medium, weight: '500', style: 'normal'},
  {source: Bold, weight: 'bold', style: 'normal'},
];

// Browsers cut off what stands out of a line, and Thai marks stand out of the font's own.
const line = {ascentOverride: '125%', descentOverride: '40%', lineGapOverride: '0%'};

/** The browser fetches a face when the first text in it is drawn, and shows the text in another font until then. */
export function addFontFaces() {
  for (const {source, weight, style} of faces) {
    document.fonts.add(new FontFace(font.family, `url(${source})`, {...line, weight, style, display: 'swap'}));
  }
}
