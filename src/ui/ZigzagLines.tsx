import type {ComponentProps} from 'react';
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';

import {Path, Svg} from './svg';
import type {SvgProps} from './svgProps';
import {Gray} from './tokens';

type Props = {
  width: number;
  height?: number;
  /** Approximate width of a tooth. */
  jagWidth?: number;
  /** Height of the strip without its teeth. */
  jagBottom?: number;
  color?: string;
  /** Colour between the teeth. */
  backgroundColor?: string;
  /** Where the teeth point. */
  position?: 'top' | 'bottom';
  style?: StyleProp<ViewStyle>;
  pathProps?: Omit<ComponentProps<typeof Path>, 'd' | 'fill'>;
  svgProps?: SvgProps;
};

const paths = new Map<string, string>();

/** Returns a path: up the left side, along the top, down the right side, and back to the left in teeth. */
export function createZigzagPath(width: number, height = 10, jagWidth = 15, jagBottom = 0): string {
  const key = [width, height, jagWidth, jagBottom].join();
  const knownPath = paths.get(key);
  if (knownPath) return knownPath;

  const toothCount = Math.floor(width / jagWidth) || 1;
  const toothWidth = width / toothCount;
  /** The position after so many teeth, counted from the right. */
  const xAfter = (teethFromRight: number) => Number((width - teethFromRight * toothWidth).toFixed(2));
  const teeth = Array.from(
    {length: toothCount},
    (_, index) => `L${xAfter(index + 0.5)} ${jagBottom}L${xAfter(index + 1)} ${height}`,
  );
  const path = `M0 ${height}V0 H${width} V${height} ${teeth.join('')}Z`;
  paths.set(key, path);
  return path;
}

/** A strip with teeth along one side, like torn paper. */
export function ZigzagLines({
  width,
  height = 10,
  jagWidth,
  jagBottom,
  color = Gray.white,
  backgroundColor = Gray[100],
  position = 'top',
  style,
  pathProps,
  svgProps,
}: Props) {
  return (
    <Svg
      {...svgProps}
      width={width}
      height={height}
      viewBox={`0 0 ${width} ${height}`}
      style={[{backgroundColor}, position === 'top' && styles.up, style]}
    >
      <Path {...pathProps} d={createZigzagPath(width, height, jagWidth, jagBottom)} fill={color} />
    </Svg>
  );
}

const styles = StyleSheet.create({up: {transform: [{rotate: '180deg'}]}});
