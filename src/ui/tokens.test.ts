/*
 * Checks the fonts, translucent colours, spacing names and brand choice. The tests change the
 * shared `facts` and `settings`, so each change has to be undone before the next test.
 */
import {settings} from '@/base/settings';
import {facts} from '@/device/facts/index.memory';

import {fontMaker} from './fontMaker';
import {themeOf} from './theme';
import {Blue, MxBlue, Opacity, Orange, Space} from './tokens';

// Each font case ends on iOS, but the next one first expects the Android result.
afterEach(() => {
  facts.os = 'android';
});

it.each([
  [undefined, 'Sarabun', 'normal', 'normal'],
  [{weight: 'Medium'}, 'Sarabun-Medium', '500', 'normal'],
  [{weight: 'Regular', style: 'Italic'}, 'Sarabun-RegularItalic', 'normal', 'italic'],
  [{style: 'Italic'}, 'Sarabun-Italic', 'normal', 'italic'],
] as const)('fontMaker returns the font for %o', (options, onAndroid, fontWeight, fontStyle) => {
  expect(fontMaker(options)).toEqual({fontFamily: onAndroid});
  facts.os = 'ios';
  expect(fontMaker(options)).toEqual({fontFamily: 'Sarabun', fontWeight, fontStyle});
});

it('Opacity has translucent colours, and Space maps names to points and back', () => {
  // The last two digits are the alpha: 0.6 of 255 is 153, or 99 in hexadecimal.
  expect([Opacity.BACKGROUND_MODAL, Opacity.GRAY_LINE, Opacity.GRAY_TRANSPARENT]).toEqual([
    '#00000099',
    '#FFFFFF33',
    '#E9ECEE99',
  ]);
  expect([Space.S16, Space[16]]).toEqual([16, 'S16']);
});

it('themeOf returns the colours of the brand that the build belongs to', () => {
  const before = {...settings.themes};
  expect(themeOf(facts.appId)).toMatchObject({appName: 'OMX', primaryColor: Orange[600]});
  // One brand can have several identifiers, separated by commas. Containing one is enough, as
  // "com.guide.beta" shows.
  settings.themes = {guide: 'com.guide', pointOfSale: 'com.pos.ios,com.pos.android'};
  expect(themeOf('com.guide.beta').appName).toBe('KvManager');
  expect(themeOf('com.pos.android')).toMatchObject({primaryColor: MxBlue[600], secondaryColor: Blue[100]});
  settings.themes = before;
});
