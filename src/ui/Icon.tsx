import {cloneElement} from 'react';

import {facts} from '@/device/facts';

import type {IconName} from './icons/drawings';
import {svgs} from './icons/svgs';
import type {SvgProps} from './svgProps';

// `string & {}` also allows names from the server, but keeps autocompletion.
type Props = SvgProps & {name: IconName | (string & {})};

/** True for icons to hide from screen readers. Only browsers announce drawings. */
const isDecoration = ({onPress, accessibilityLabel}: SvgProps) => facts.os === 'web' && !onPress && !accessibilityLabel;

/** An icon by its name, in `color`. Draws nothing for an unknown name. */
export function Icon({name, ...props}: Props) {
  const svg = svgs.get(name);
  return svg ? cloneElement(svg, {...(isDecoration(props) && {'aria-hidden': true}), ...props}) : null;
}
