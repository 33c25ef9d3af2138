/*
 * Turns the `drawings` data into finished `Svg` elements while the module loads. A drawing is
 * either a bare list of layers or an object that adds props for the root; both take the same way
 * through `createIcon` and `createLayer`. The result is a `Map`, so inherited object keys such as
 * "constructor" find nothing.
 */
import type {ReactElement} from 'react';

import {Path, Svg} from '../svg';
import type {SvgProps} from '../svgProps';
import {Gray} from '../tokens';
import {type Drawing, drawings, type Layer} from './drawings';

const createLayer = (layer: Layer, index: number) => {
  // A string is short for a line in the icon's colour. An object gets no stroke unless it names
  // one.
  const {d, fill, stroke, strokeWidth = 1.7} = typeof layer === 'string' ? {d: layer, stroke: 'currentColor'} : layer;
  return (
    <Path
      key={index}
      d={d}
      // Lines aren't filled. Layers without colours inherit the drawing's `fill`.
      fill={fill ?? (stroke && 'none')}
      fillRule="evenodd"
      stroke={stroke}
      strokeWidth={strokeWidth}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  );
};

/**
 * `root` comes last, so a drawing can replace the defaults, even the view box.
 */
const createIcon = ({layers, ...root}: Drawing) => (
  <Svg width={24} height={24} viewBox="0 0 24 24" color={Gray[550]} fill="none" {...root}>
    {layers.map(createLayer)}
  </Svg>
);

/** The elements of all `drawings`, created once. */
export const svgs: ReadonlyMap<string, ReactElement<SvgProps>> = new Map(
  Object.entries<Layer[] | Drawing>(drawings).map(([name, drawing]) => [
    name,
    createIcon(Array.isArray(drawing) ? {layers: drawing} : drawing),
  ]),
);
