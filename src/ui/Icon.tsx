import {cloneElement} from 'react';

import {facts} from '@/device/facts';

import type {IconName} from './icons/drawings';
import {svgs} from './icons/svgs';
import type {SvgProps} from './svgProps';

// `string & {}` keeps the known names in the editor's list while names from remote notices pass too.
type Props = SvgProps & {name: IconName | (string & {})};

/** Browsers tell screen readers of every drawing, phones of none. */
const isDecoration = ({onPress, accessibilityLabel}: SvgProps) => facts.os === 'web' && !onPress && !accessibilityLabel;

/** An icon by its name, in `color`. Nothing for a name that is none. */
export function Icon({name, ...props}: Props) {
  const svg = svgs.get(name);
  return svg ? cloneElement(svg, {...(isDecoration(props) && {'aria-hidden': true}), ...props}) : null;
}
