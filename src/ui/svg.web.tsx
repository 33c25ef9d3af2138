import type {ComponentProps} from 'react';
import {StyleSheet} from 'react-native';

import type {SvgProps} from './svgProps';

export const Circle = 'circle';
export const G = 'g';
export const Path = 'path';
export const Rect = 'rect';

/** What the library adds to the browser's own drawings is worth 60 KB before the first screen. */
export function Svg({accessibilityLabel, onPress, style, testID, ...props}: SvgProps) {
  return (
    <svg
      aria-label={accessibilityLabel}
      data-testid={testID}
      onClick={onPress as (() => void) | undefined}
      // Beside a long text the browser would squeeze it; phones don't.
      style={{flexShrink: 0, ...(StyleSheet.flatten(style) as ComponentProps<'svg'>['style'])}}
      {...(props as ComponentProps<'svg'>)}
    />
  );
}
