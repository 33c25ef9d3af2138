import type {ComponentProps} from 'react';
import {StyleSheet} from 'react-native';

import type {SvgProps} from './svgProps';

export const Circle = 'circle';
export const G = 'g';
export const Path = 'path';
export const Rect = 'rect';

/** The browser's own SVG. react-native-svg would add 60 KB to the first screen's code. */
export function Svg({accessibilityLabel, onPress, style, testID, ...props}: SvgProps) {
  return (
    <svg
      aria-label={accessibilityLabel}
      data-testid={testID}
      onClick={onPress as (() => void) | undefined}
      // Browsers would squeeze a drawing beside a long text. Phones don't.
      style={{flexShrink: 0, ...(StyleSheet.flatten(style) as ComponentProps<'svg'>['style'])}}
      {...(props as ComponentProps<'svg'>)}
    />
  );
}
