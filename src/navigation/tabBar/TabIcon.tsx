/*
 * Holds the tab bar's icons as vector drawings, in pairs of an idle and an active one, and picks
 * one by tab name and active flag. The idle drawings are gray outlines, and the active ones use
 * the highlight color, mostly with filled shapes. Where both drawings of a pair need the same
 * outline, they share its path data, so that the icon keeps its shape when the tab changes state.
 */
import type {ReactNode} from 'react';
import Svg, {Circle, G, Path, Rect} from 'react-native-svg';

import type {SvgProps} from '@/ui/svgProps';
import {Gray, Orange} from '@/ui/tokens';

/**
 * TabBar colors the labels with the same two tokens. Change them in both places, or an icon and
 * its label will differ.
 */
const idle = Gray[550];
const lit = Orange[600];

const Canvas = ({children}: {children: ReactNode}) => (
  <Svg width={24} height={24} viewBox="0 0 24 24" fill="none">
    {children}
  </Svg>
);

/**
 * Without "as const" the values would widen to string, which the stroke props don't accept.
 */
const rounded = {strokeLinecap: 'round', strokeLinejoin: 'round'} as const;

/**
 * The active house keeps the stroke around its fill. With the fill alone it would be 0.75 smaller
 * on each side than the idle one and would seem to shrink.
 */
const house =
  'M4 10.2 12 3.8l8 6.4V19a1.2 1.2 0 0 1-1.2 1.2h-4.3v-5.4a1 1 0 0 0-1-1h-3a1 1 0 0 0-1 1v5.4H5.2A1.2 1.2 0 0 1 4 19z';

const Home = () => (
  <Canvas>
    <Path d={house} stroke={idle} strokeWidth={1.5} {...rounded} />
  </Canvas>
);

const HomeActive = () => (
  <Canvas>
    <Path d={house} fill={lit} stroke={lit} strokeWidth={1.5} {...rounded} />
  </Canvas>
);

/** A burger in front of a cup with a straw. */
const meal = {
  cup: 'M13.2 7.2h7.6l-.9 12.2a1 1 0 0 1-1 .9h-2.6v-5.2c0-2.6-1.6-4.4-3.8-4.8z',
  straw: 'M16.8 7 17.6 3.4h2.2',
  top: 'M3.2 14.2c0-2 1.8-3.2 5.8-3.2s5.8 1.2 5.8 3.2z',
  filling: 'M3 16.6h12',
  bottom: 'M3.4 18.6h11.2v.4a1.4 1.4 0 0 1-1.4 1.4H4.8A1.4 1.4 0 0 1 3.4 19z',
};

/**
 * The fill="none" on the canvas is inherited here, so the shapes are outlines and the cup's lines
 * aren't hidden by the burger.
 */
const Menu = () => (
  <Canvas>
    <G stroke={idle} strokeWidth={1.1} {...rounded}>
      <Path d={meal.cup} />
      <Path d={meal.straw} />
      <Path d={meal.top} />
      <Path d={meal.filling} />
      <Path d={meal.bottom} />
    </G>
  </Canvas>
);

/**
 * The straw and the filling are open lines, so they stay strokes while the closed shapes are
 * filled. The cup comes first, so that the burger is painted over it.
 */
const MenuActive = () => (
  <Canvas>
    <G stroke={lit} strokeWidth={1.1} {...rounded}>
      <Path d={meal.cup} fill={lit} />
      <Path d={meal.straw} />
      <Path d={meal.top} fill={lit} />
      <Path d={meal.filling} />
      <Path d={meal.bottom} fill={lit} />
    </G>
  </Canvas>
);

/** A shopping basket. */
export const NewOrder = ({color = idle, ...rest}: SvgProps) => (
  <Svg width={24} height={24} viewBox="0 0 21 20" fill="none" {...rest}>
    <G stroke={color} strokeWidth={1.5} {...rounded}>
      <Path d="M5.2 7.6 8.4 1.8M15.8 7.6l-3.2-5.8" />
      <Path d="M1.4 7.6h18.2v2.2H1.4z" />
      <Path d="m2.8 9.8 1.3 7.4a1.4 1.4 0 0 0 1.4 1.1h10a1.4 1.4 0 0 0 1.4-1.1l1.3-7.4" />
      <Path d="M6.6 12.4v3.2M9.2 12.4v3.2M11.8 12.4v3.2M14.4 12.4v3.2" />
    </G>
  </Svg>
);

/**
 * Three lines of text on the sheet, the last one shorter: 4.4 instead of 7.2.
 */
const textLines = 'M8.4 11h7.2M8.4 14h7.2M8.4 17h4.4';

/**
 * The clip is filled with white to hide the sheet's top edge, which runs behind it: the edge is at
 * y 4.6 and the clip covers 3 to 6.4. The order of the two rectangles matters for this.
 */
const History = () => (
  <Canvas>
    <G stroke={idle} strokeWidth={1.5} {...rounded}>
      <Rect x={4.8} y={4.6} width={14.4} height={16} rx={2} />
      <Rect x={8.6} y={3} width={6.8} height={3.4} rx={1.2} fill={Gray.white} />
      <Path d={textLines} />
    </G>
  </Canvas>
);

/**
 * The text lines override the group's stroke with white, as they would vanish on the filled sheet.
 */
const HistoryActive = () => (
  <Canvas>
    <G stroke={lit} strokeWidth={1.5} {...rounded}>
      <Rect x={4.8} y={4.6} width={14.4} height={16} rx={2} fill={lit} />
      <Rect x={8.6} y={3} width={6.8} height={3.4} rx={1.2} fill={lit} />
      <Path d={textLines} stroke={Gray.white} />
    </G>
  </Canvas>
);

const gear =
  'M10.4 3.4h3.2l.5 2.3 1.7 1 2.2-.8 1.6 2.8-1.7 1.6v2l1.7 1.6-1.6 2.8-2.2-.8-1.7 1-.5 2.3h-3.2l-.5-2.3-1.7-1-2.2.8-1.6-2.8 1.7-1.6v-2L4.4 8.7 6 5.9l2.2.8 1.7-1z';

const Settings = () => (
  <Canvas>
    <G stroke={idle} strokeWidth={1.5} {...rounded}>
      <Path d={gear} />
      <Circle cx={12} cy={11.3} r={2.6} />
    </G>
  </Canvas>
);

/**
 * The hole in the gear is a white circle painted on top, so it must come after the gear.
 */
const SettingsActive = () => (
  <Canvas>
    <Path d={gear} fill={lit} stroke={lit} strokeWidth={1.5} {...rounded} />
    <Circle cx={12} cy={11.3} r={2.6} fill={Gray.white} />
  </Canvas>
);

/**
 * The keys must match the tab names in TabBar's switch, or the tab has no icon. The position in
 * the pair counts: 0 is idle, 1 is active. NewOrder is wrapped because it is one drawing that
 * takes its color as a prop.
 */
const drawings: Record<string, [idle: () => ReactNode, active: () => ReactNode]> = {
  manageBranch: [Home, HomeActive],
  manageMenu: [Menu, MenuActive],
  order: [() => <NewOrder />, () => <NewOrder color={lit} />],
  orderHistory: [History, HistoryActive],
  settings: [Settings, SettingsActive],
};

/** Renders nothing for an unknown name. */
export function TabIcon({name, isActive}: {name: string; isActive: boolean}) {
  // The capital letter makes JSX treat the value as a component. For 'order' and true this is the
  // second entry, the basket in the highlight color.
  const Drawing = drawings[name]?.[isActive ? 1 : 0];
  return Drawing ? <Drawing /> : null;
}
