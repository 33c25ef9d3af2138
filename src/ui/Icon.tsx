import {cloneElement} from 'react';

import type {IconName} from './icons/drawings';
import {svgs} from './icons/svgs';
import type {SvgProps} from './svgProps';

// `string & {}` keeps the known names in the editor's list while names from remote notices pass too.
type Props = SvgProps & {name: IconName | (string & {})};

/** An icon by its name, in `color`. Nothing for a name that is none. */
export function Icon({name, ...props}: Props) {
  const svg = svgs.get(name);
  return svg ? cloneElement(svg, props) : null;
}
