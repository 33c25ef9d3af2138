/*
 * Composes the illustrations for employees from small SVG parts. Each local part takes the
 * position of its left edge and has a fixed height in the scene, so a picture only arranges parts
 * from left to right. Later children are painted over earlier ones.
 */
import {Scene, Sign, signs, Tree} from '@/ui/pictures/parts';
import {Circle, G, Path, Rect} from '@/ui/svg';
import type {SvgProps} from '@/ui/svgProps';
import {Gray, Green, Orange} from '@/ui/tokens';

/**
 * 48 wide. The body ends at 58 + 78 = 136, like the foot of `Terminal` at 72 + 64, so both stand
 * on one line. Change the two offsets together.
 */
const Person = ({x, color = Orange[500]}: {x: number; color?: string}) => (
  <G transform={`translate(${x} 58)`}>
    <Circle cx={24} cy={16} r={15} fill={Gray[150]} />
    <Path d="M9 12a15 15 0 0 1 30 0z" fill={color} />
    <Path d="M0 78V54c0-11 9-18 24-18s24 7 24 18v24z" fill={color} />
    <Path d="M14 78V50h20v28z" fill={Gray.white} />
  </G>
);

const Phone = ({x}: {x: number}) => (
  <G transform={`translate(${x} 64)`}>
    <Rect width={38} height={70} rx={6} fill={Gray[700]} />
    <Rect x={4} y={7} width={30} height={54} rx={2} fill={Gray.white} />
    <Rect x={9} y={14} width={20} height={6} rx={3} fill={Orange[500]} />
    <Path d="M10 30h18M10 38h18M10 46h11" stroke={Gray[150]} strokeWidth={3} strokeLinecap="round" />
  </G>
);

/** A point-of-sale terminal that asks for a PIN of four digits. */
const Terminal = ({x}: {x: number}) => (
  <G transform={`translate(${x} 72)`}>
    <Path d="M28 48h20l6 16H22z" fill={Gray[250]} />
    <Rect width={76} height={52} rx={6} fill={Gray[700]} />
    <Rect x={5} y={5} width={66} height={42} rx={2} fill={Gray.white} />
    {[16, 30, 44, 58].map(dot => (
      <Circle key={dot} cx={dot + 1} cy={26} r={4} fill={Orange[600]} />
    ))}
  </G>
);

/**
 * The parts don't overlap: the phone covers 44 to 82, the person 96 to 144 and the terminal 150 to
 * 226.
 */
export const EmployeeAllApp = (props: SvgProps) => (
  <Scene {...props}>
    <Person x={96} />
    <Phone x={44} />
    <Terminal x={150} />
  </Scene>
);

export const EmployeePos = (props: SvgProps) => (
  <Scene {...props}>
    <Person x={68} color={Green[500]} />
    <Terminal x={124} />
  </Scene>
);

/**
 * Gray instead of the default orange marks the person as absent, and leaves the color to the plus
 * sign.
 */
export const NoEmployees = (props: SvgProps) => (
  <Scene {...props}>
    <Tree x={40} y={101} />
    <Person x={96} color={Gray[300]} />
    <Sign x={142} y={100} scale={1.1} d={signs.plus} color={Orange[600]} />
  </Scene>
);
