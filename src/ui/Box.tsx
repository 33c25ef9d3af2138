/*
 * Turns short layout props into the style of a single View. Props for spaces and corners hold
 * token names, which are looked up in the token tables, while sizes, flex values and colours pass
 * through as given. Border props already have the names of View styles, so they are collected as
 * the rest of the props and used as a style object unchanged.
 */
import type {ReactNode} from 'react';
import {type DimensionValue, View, type ViewStyle} from 'react-native';

import {Radius, type RadiusName, Space, type SpaceName} from './tokens';

type Margin = 'm' | 'mt' | 'mb' | 'ml' | 'mr' | 'mx' | 'my';
type Padding = 'p' | 'pt' | 'pb' | 'pl' | 'pr' | 'px' | 'py';
type Corner =
  | 'borderRadius'
  | 'borderTopLeftRadius'
  | 'borderTopRightRadius'
  | 'borderBottomLeftRadius'
  | 'borderBottomRightRadius';
type Border =
  | 'borderWidth'
  | 'borderTopWidth'
  | 'borderRightWidth'
  | 'borderLeftWidth'
  | 'borderBottomWidth'
  | 'borderColor'
  | 'borderTopColor'
  | 'borderRightColor'
  | 'borderLeftColor'
  | 'borderBottomColor';

/**
 * A new prop that isn't a View style has to be taken out by name in `Box`, or it lands in
 * `borders` and so in the style.
 */
export type BoxProps = {[Key in Margin | Padding | 'gap']?: SpaceName} & {[Key in Corner]?: RadiusName} & Pick<
    ViewStyle,
    Border
  > & {
    align?: ViewStyle['alignItems'];
    direction?: ViewStyle['flexDirection'];
    justify?: ViewStyle['justifyContent'];
    wrap?: ViewStyle['flexWrap'];
    flex?: number;
    h?: DimensionValue;
    w?: DimensionValue;
    bgColor?: ViewStyle['backgroundColor'];
    /** Overrides the other props. */
    style?: ViewStyle;
    testID?: string;
    children?: ReactNode;
  };

/**
 * A prop that was left out stays undefined instead of being looked up, and the View then ignores
 * that key.
 */
const space = (name?: SpaceName) => name && Space[name];
const radius = (name?: RadiusName) => name && Radius[name];

/** A view whose spaces and corners are names from tokens.ts: `<Box px="S16" gap="S8" borderRadius="R8">`. */
export function Box({
  align,
  direction,
  justify,
  wrap,
  flex,
  h,
  w,
  bgColor,
  m,
  mt,
  mb,
  ml,
  mr,
  mx,
  my,
  p,
  pt,
  pb,
  pl,
  pr,
  px,
  py,
  gap,
  borderRadius,
  borderTopLeftRadius,
  borderTopRightRadius,
  borderBottomLeftRadius,
  borderBottomRightRadius,
  style,
  testID,
  children,
  ...borders
}: BoxProps) {
  // The more specific key wins, whatever the order here: `p="S16" px="S8" pl="S4"` gives S4 on the
  // left, S8 on the right, and S16 above and below.
  const layout: ViewStyle = {
    alignItems: align,
    flexDirection: direction,
    justifyContent: justify,
    flexWrap: wrap,
    flex,
    height: h,
    width: w,
    backgroundColor: bgColor,
    margin: space(m),
    marginTop: space(mt),
    marginBottom: space(mb),
    marginLeft: space(ml),
    marginRight: space(mr),
    marginHorizontal: space(mx),
    marginVertical: space(my),
    padding: space(p),
    paddingTop: space(pt),
    paddingBottom: space(pb),
    paddingLeft: space(pl),
    paddingRight: space(pr),
    paddingHorizontal: space(px),
    paddingVertical: space(py),
    gap: space(gap),
    borderRadius: radius(borderRadius),
    borderTopLeftRadius: radius(borderTopLeftRadius),
    borderTopRightRadius: radius(borderTopRightRadius),
    borderBottomLeftRadius: radius(borderBottomLeftRadius),
    borderBottomRightRadius: radius(borderBottomRightRadius),
  };
  // `layout` and `borders` share no keys, so only the last place of `style` matters.
  return (
    <View testID={testID} style={[layout, borders, style]}>
      {children}
    </View>
  );
}
