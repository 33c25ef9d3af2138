/*
 * Maps the status of a complaint step to a ready-made icon. The elements are created once when the
 * module loads and are reused by the renders that look them up.
 */
import type {ReactNode} from 'react';
import Svg, {Path} from 'react-native-svg';

import {Icon} from '@/ui/Icon';
import {Gray, Green, Orange, Red, Yellow} from '@/ui/tokens';

// Round icons with a sign that is cut out.

const FlagCircle = () => (
  <Svg width={28} height={28} viewBox="0 0 28 28" aria-hidden>
    <Path
      d="M14 2a12 12 0 1 1 0 24 12 12 0 0 1 0-24zM10 7.5v13h1.8v-5h7.4l-2-3 2-3h-7.4v-2z"
      fill={Orange[600]}
      fillRule="evenodd"
    />
  </Svg>
);

/**
 * With the even-odd rule, the clock hands inside the circle become a hole that shows the
 * background. The colour tells a pending appeal from an expired one.
 */
const TimeCircle = ({color = Yellow[600]}: {color?: string}) => (
  <Svg width={24} height={24} viewBox="0 0 24 24" aria-hidden>
    <Path
      d="M12 2a10 10 0 1 1 0 20 10 10 0 0 1 0-20zm-.9 4.5v6.1l4.3 2.6.9-1.5-3.4-2V6.500z"
      fill={color}
      fillRule="evenodd"
    />
  </Svg>
);

const passed = <Icon name="CheckCircle" width={24} height={24} color={Green[600]} />;

/**
 * DEDUCT_REVENUE and COMPENSATE_COUPON have no entry, so the lookup gives undefined and the
 * timeline draws a dot.
 */
const ICONS = new Map<string, ReactNode>([
  ['APPEALABLE', <FlagCircle key="icon" />],
  ['APPEAL', <TimeCircle key="icon" />],
  ['APPEAL_PASS', passed],
  ['APPEAL_PARTIAL_PASS', passed],
  ['APPEAL_REJECT', <Icon key="icon" name="CloseCircle" width={24} height={24} color={Red[600]} />],
  ['APPEAL_EXPIRED', <TimeCircle key="icon" color={Gray[300]} />],
]);

/** Returns the icon of a step. Undefined if its status has none. */
export const getStatusIcon = (status?: string | null) => (status ? ICONS.get(status) : undefined);
